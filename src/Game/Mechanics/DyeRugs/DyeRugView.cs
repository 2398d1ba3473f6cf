namespace Tolmira;

/// <summary>A rug on its cell, in its colour.</summary>
public class DyeRugView : Component
{
    Figure? _anim;

    /// <summary>The rug that is seen; another one shows its colour at once.</summary>
    public required DyeRug model { get; set => Show(field = value); }

    /// <summary>The figure; null while the view has no object yet.</summary>
    public Figure? anim => _anim.Exists ? _anim : _anim = Object?.GetBelow<Figure>(inactive: true);

    protected override void WhenCreated() => Show(model);

    void Show(DyeRug rug) => anim?.Object.InitSpineAnim($"DyeRug_{(int)rug.color}", null, false);
}
