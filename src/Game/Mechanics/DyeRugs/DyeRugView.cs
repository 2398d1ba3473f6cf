namespace Tolmira;

/// <summary>A rug on its cell, in its colour.</summary>
public class DyeRugView : Component
{
    Figure? _anim;

    public required DyeRug model { get; init; }

    public Figure? anim => _anim.Exists ? _anim : _anim = Object.GetBelow<Figure>(inactive: true);

    protected override void WhenCreated() => anim?.Object.InitSpineAnim($"DyeRug_{(int)model.color}", null, false);
}
