using static Tolmira.Kit;

namespace Tolmira;

/// <summary>A test page with the pictures that tables and panels ask for by name.</summary>
static class IconScene
{
    public static readonly TestScene Icons = new("Icons", static () => Box("Shelf", 1400, 850))
    {
        ["Players stand for themselves"] = static scene => Show(scene, Avatars.Names.Select(static name => (name, AssetUtility.CreateIconImage(name, null)))),
        ["Without a picture of their own they are Maru"] = static scene => Show(scene, [("Nobody", AssetUtility.CreateIconImage("Nobody", "Avata0"))]),
        ["What can be won"] = static scene => Show(scene,
        [
            .. from kind in (SystemItemType[])[SystemItemType.Coin, SystemItemType.Star, SystemItemType.Energy, SystemItemType.UnlimitEnergy]
               select ($"{kind}", AssetUtility.CreateSystemItem(kind, 0)),
            .. Enumerable.Range(1, 3).Select(static number => ($"{(StartPropType)number}", AssetUtility.CreateSystemItem(SystemItemType.StartProp, number))),
            .. Enumerable.Range(1, 4).Select(static number => ($"{(PropsType)number}", AssetUtility.CreateSystemItem(SystemItemType.Prop, number))),
            ("All start boosters", AssetUtility.CreatePreLevelGroupIcon()),
        ]),
        ["What lessons are about"] = static scene => Show(scene,
            from lesson in Enum.GetNames<eTutorial>() let picture = AssetUtility.CreateTutorImage(lesson) where picture is not null select (lesson, picture)),
        ["What the first day's tasks are about"] = static scene => Show(scene,
            ScriptableObjectTask.Current.Day(1)!.taskInfo.Select(static task => (task.nameTask, AssetUtility.CreateTaskIcon(task.idIcon)))),
        ["The living room, as an editor would list it"] = static scene => Show(scene,
        [
            .. House.Rooms[0].Objects.Select(static thing => (thing.Name, AssetUtility.CreateEditorViewIcon(thing.Name))),
            ("label", AssetUtility.CreateEditorBubble()),
        ]),
        ["A template, three times as large"] = static scene =>
        {
            Show(scene, []);
            scene.Page.Add(AssetUtility.CreateImageGameObject("Boosters/Coin", 300), false);
        },
    };

    static void Show(TestScene scene, IEnumerable<(string Name, Sprite? Sprite)> icons)
    {
        const int across = 7;
        const float step = 195;
        TransformUtil.RemoveAllChildren(scene.Page);
        var place = 0;
        foreach (var (name, sprite) in icons)
        {
            var card = Card(name, 180, 180, Words(sprite is null ? "none" : "", 28), Words(name, 24, width: 170, shrinks: true).At(Bottom, 0, 28));
            if (sprite is not null)
                card.Add(Box("Icon", 112, 112).With(new Image { Sprite = sprite }).At(0, 18));
            scene.Page.Add(card.At(TopLeft, 100 + place % across * step, -100 - place / across * step));
            place++;
        }
    }
}
