using static Tolmira.Kit;

namespace Tolmira;

/// <summary>A test page with pictures that the game makes out of others while it runs.</summary>
static class PictureScene
{
    public static readonly TestScene Pictures = new("Pictures", static () => Box("Pictures", 0, 0,
        Well("Frame", 0, 0).At(-200, 120), Picture("board/lollipop").At(-200, 120).Named("Picture"), Words("", 36, width: 1200).At(-200, -360)))
    {
        ["As it was drawn"] = static scene => Show(scene, Drawn),
        ["Half as large"] = static scene => Show(scene, ImageUtil.ScaleTexture2D(Drawn, 0.5f, 0.5f)),
        ["Wide and low"] = static scene => Show(scene, ImageUtil.ScaleTexture2D(Drawn, 2, 0.5f)),
        ["Without its clear margins"] = static scene => Show(scene, ImageUtil.TrimTexture2D(Drawn, symmetric: false)),
        ["… but with its middle in place"] = static scene => Show(scene, ImageUtil.TrimTexture2D(Drawn, symmetric: true)),
        ["One colour, stretched"] = static scene =>
        {
            Show(scene, AssetManager.GetSmallTexture(Hex(0x16c4b8)));
            scene.Page.Child("Picture")!.Get<LayoutRect>()!.SizeOffset = new(300, 200);
        },
        ["This page as a file"] = Save,
        ["… that is kept"] = static _ => CaptrueTool.Capture(),
    };

    static Texture Drawn => Assets.Texture("board/lollipop")!;

    static void Show(TestScene scene, Texture texture)
    {
        var image = scene.Page.Child("Picture")!.Get<Image>()!;
        if (image.Sprite is { Texture: var last } && last != Drawn)
            last.Forget();
        ImageUtil.SetImageWithSpriteNativeSize(image, new(texture, new(0, 0, texture.Width, texture.Height), Middle));
        scene.Page.Child("Frame")!.Get<LayoutRect>()!.SizeOffset = image.Object.Get<LayoutRect>()!.Size;
        Say(scene, $"{texture.Width} × {texture.Height} pixels");
    }

    static void Save(TestScene scene)
    {
        var file = Path.Combine(Desktop.DataFolder, "page.png");
        RunningStage.Current.SavePicture(file);
        scene.Find<Text>().CallAfter(0.5f, () =>
        {
            var isThere = ImageUtil.GetImageSize(file, out var width, out var height);
            Say(scene, isThere ? $"The file says that it is {width} × {height} pixels large." : "Without a window there is no picture.");
            File.Delete(file);
        });
    }

    static void Say(TestScene scene, string words) => scene.Find<Text>().Value = words;
}
