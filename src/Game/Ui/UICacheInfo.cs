namespace Tolmira;

/// <summary>The layers of the interface, back to front: the screen itself, popups and their dimming, messages, what flies over everything.</summary>
public enum UIHolderType { HUD, Box, Info, Effect }

/// <summary>A piece of the interface that exists once. <see cref="UIManager"/> keeps it and puts it into its layer in every scene.</summary>
public interface UICacheInfo
{
    UIHolderType HolderType { get; }

    /// <summary>Whether the piece lives on when the scene changes.</summary>
    bool GlobalCache { get; }

    SceneObject CacheGameObject { get; }
}
