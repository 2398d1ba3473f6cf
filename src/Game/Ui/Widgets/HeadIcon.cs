using static Tolmira.Kit;

namespace Tolmira;

/// <summary>For developers: shows a player as one of the game's own heads, until the picture of the player's account has arrived.</summary>
public class HeadIcon : Component
{
    const int Heads = 15;

    Image defaultPicture = null!, downloadedPicture = null!;
    Text idText = null!;
    string accountId = "";

    public static SceneObject Layout(float size)
    {
        var icon = new HeadIcon();
        return Well("Head", size, size,
            Picture("ui/coin", size * 0.8f).At(0, 0).Take(out icon.defaultPicture),
            Picture("ui/coin", size * 0.8f).At(0, 0).Take(out icon.downloadedPicture).Hidden(),
            Words("", size * 0.16f, width: size, shrinks: true).At(Bottom, 0, size * -0.12f).Take(out icon.idText)).With(icon);
    }

    protected override void WhenCreated() => ModelBinder.BindProp(nameof(ModelPropKey.Picture), OnPictureChanged);

    protected override void WhenDestroyed()
    {
        if (ModelBinder.IsInstantiated)
            ModelBinder.UnbindProp(nameof(ModelPropKey.Picture), OnPictureChanged);
    }

    public void SetAccount(string id, int head)
    {
        idText.Value = accountId = id;
        defaultPicture.Sprite = AssetUtility.CreateIconImage($"Avata{(head is >= 1 and <= Heads ? head : 0)}", null);
        ShowDownloaded(false);
    }

    /// <summary>Sets the picture of the player's account, which shows once its arrival is announced.</summary>
    public void SetPicture(Sprite? picture) => downloadedPicture.Sprite = picture;

    void OnPictureChanged(object? id)
    {
        if (accountId.Length > 0 && Object.ActiveInScene && id as string == accountId)
            ShowDownloaded(true);
    }

    void ShowDownloaded(bool arrived)
    {
        downloadedPicture.Object.Active = arrived;
        defaultPicture.Object.Active = !arrived;
    }
}
