namespace Tolmira;

/// <summary>For developers: pictures for an editor of the house, which knows the furniture by its plain names.</summary>
public static partial class AssetUtility
{
    /// <summary>The picture of a piece of furniture; the log names a missing one.</summary>
    public static Sprite? CreateEditorViewIcon(string name) => Logged(GetSkinEditSpriteWithName(name), "LoadEditorSprite Error: ", name);

    /// <summary>The ground on which the editor writes what a piece is called.</summary>
    public static Sprite? CreateEditorBubble() => Assets.Sprite("ui/toast");

    /// <summary>The picture of a piece of furniture; null when there is none. Of pieces with one name, like clocks, the first room's counts.</summary>
    public static Sprite? GetSkinEditSpriteWithName(string name) =>
        House.Rooms.Select(room => CreateIconTaskImage($"{room.Name}/{name}")).FirstOrDefault(static picture => picture is not null);
}
