namespace Tolmira;

/// <summary>The view of a music box. What flies to its target is a note.</summary>
public class ElementMusicBox : Element
{
    public override void ShowCollectEffect() => ShowEffect("music/Music_target_flying", 2);

    protected override SceneObject? MakeFlyer(TargetModel target) => AssetUtility.InstantiatePrefab(EndlessWell.Note);
}
