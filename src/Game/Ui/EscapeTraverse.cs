namespace Tolmira;

/// <summary>Something that may take the Escape key before the topmost popup does.</summary>
public interface IEscape
{
    /// <summary>Takes the key if there is something to do with it, and answers whether it did.</summary>
    bool CanEscape();
}

public static class EscapeTraverse
{
    public static bool CanEscape() => Scenes.FindAll<IEscape>().Exists(taker => taker.CanEscape());
}
