namespace Tolmira;

/// <summary>Something that may take the Escape key before the topmost popup does.</summary>
public interface IEscape
{
    bool CanEscape();
}

public static class EscapeTraverse
{
    public static bool CanEscape() => Scenes.FindAll<IEscape>().Exists(taker => taker.CanEscape());
}
