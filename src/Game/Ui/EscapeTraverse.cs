namespace Tolmira;

/// <summary>Something that may take the Escape key before the topmost popup does.</summary>
public interface IEscape
{
    /// <summary>Takes the key if there is something to do with it, and answers whether it did.</summary>
    bool CanEscape();
}

public static class EscapeTraverse
{
    /// <summary>Offers the key to all, the newest first, because that lies in front: an advert over the menu, the menu over a booster in hand.</summary>
    public static bool CanEscape() => Scenes.FindAll<IEscape>().FindLast(static taker => taker.CanEscape()) is not null;
}
