namespace Tolmira;

/// <summary>Lays a pattern over the picture of its object, in tiles that are never smaller than the object.</summary>
public class UIStripbg : Component
{
    public Sprite? strip;

    /// <summary>The least size of a tile; below 0 only the object's own size counts.</summary>
    public int stripWidth = -1, stripHeight = -1;

    int x, y;

    /// <summary>How far the pattern has moved to the left and down.</summary>
    public int stripOffsetX { get => x; set { x = value; Lay(); } }
    public int stripOffsetY { get => y; set { y = value; Lay(); } }

    protected override void WhenStarted() => Lay();

    void Lay()
    {
        if (Object?.Get<Image>() is not { } image || Object.Get<LayoutRect>() is not { Size: var size })
            return;
        var (width, height) = (Math.Max(size.X, stripWidth), Math.Max(size.Y, stripHeight));
        image.Pattern = strip;
        image.Tile = new(-width / 2 - x % width, -height / 2 - y % height, width, height);
    }
}
