using System.Numerics;

namespace Tolmira.Stage;

/// <summary>Brightens or greys everything at and below its object. Of two above each other the lower one counts, unless it does nothing.</summary>
public sealed class Tone : Component
{
    /// <summary>How much brighter everything gets: the share of its own light, up to 1, that is added to it.</summary>
    public float Light { get; set; }

    /// <summary>How grey everything gets: 0 leaves all colours as they are, 1 leaves none.</summary>
    public float Grey { get; set; }

    internal bool Works => Light > 0 || Grey > 0;
}

/// <summary>Colours a graphic corner by corner; in between the colours run into each other.</summary>
public interface ICornerColors
{
    /// <param name="place">A place in the graphic, 0 to 1 from the lower left.</param>
    Color At(Vector2 place);
}
