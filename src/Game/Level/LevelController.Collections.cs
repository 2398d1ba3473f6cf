namespace Tolmira;

/// <summary>
/// The part of a play that collects hidden things: those that have lost their last cover leave the board, and show themselves on the way to their
/// target.
/// </summary>
public partial class LevelController
{
    /// <summary>Seconds for which a mouse or a vase shows itself before it flies to its target.</summary>
    public const float FindShows = 0.35f;

    /// <summary>The swings by which a toy turns upright: degrees, seconds, size and the way up of each.</summary>
    static readonly (float angle, float seconds, float scale, float up)[] ToySwings =
    [
        (5, 0.2f, 1.8f, 0.24f), (15, 0.1f, 1.57f, -0.07f), (4, 0.13f, 1.4f, -0.03f), (-10, 0.13f, 1.49f, 0.015f),
        (-2, 0.17f, 1.6f, 0.005f), (3, 0.1f, 1.56f, -0.01f), (0, 0.17f, 1.5f, -0.02f),
    ];

    /// <summary>Collects the hidden things that have lost their last cover, as the board model lists them.</summary>
    public void CleanCollection()
    {
        foreach (var collection in level.currentGrid.cleanCollections.ToList())
        {
            TolmiraDebug.LogFormat("CleanCollection");
            Engine.OnCleanCollectionModel(collection);
            Collect(collection);
            level.currentGrid.collections.Remove(collection);
        }
    }

    /// <summary>Counts a hidden thing and lets it fly to its target, if there are views to show that.</summary>
    public void Collect(CollectionModel collection)
    {
        var target = level.TryAddElimItemToTargets(ItemType.Collection, (int)collection.type, ElementColor.None);
        if (collection.type == CollectionType.Mice)
            SoundManager.Instance?.CollectMouse();
        else if (collection.type == CollectionType.Bear)
            SoundManager.Instance?.CollectBear();
        else
            SoundManager.Instance?.CollectToy();
        if (currGridView?.GetCollection(collection)?.Object is not { } view || EffectController.Current is not { } effects)
            target?.Arrive();
        else
        {
            view.Active = true;
            view.Get<WorldImage>()?.Layer = AboveBoard;
            effects.uiEffectsHolder.Add(view, keepWorld: true);
            view.LocalPosition = view.LocalPosition with { Z = 0 };
            if (collection.type is CollectionType.Antique or CollectionType.Mice)
                ShowFigureLeaving(view, collection, target);
            else
                ShowToyLeaving(view, collection, target);
        }
        if (collection.type == CollectionType.Mice)
            currGridView?.TryRemoveMouseCollection(collection);
    }

    void ShowFigureLeaving(SceneObject view, CollectionModel collection, TargetModel? target)
    {
        AddSparks(view, "Effects/Particle/target/target_flying");
        var figure = view.GetBelow<Figure>();
        if (collection.type == CollectionType.Mice)
        {
            figure?.Object.LocalScale = new(0.61f, 0.61f, 1);
            figure?.Rest();
            view.Position = new(collection.col * boardScale, collection.row * boardScale, view.Position.Z);
        }
        figure?.Play(collection.type == CollectionType.Mice ? "mice_show" : "antiquebox_show");
        view.RunActions(
            new TolmiraDelayTime(FindShows),
            new TolmiraCallFunc(() => FlyToTarget(view, collection.type, target)));
    }

    void ShowToyLeaving(SceneObject view, CollectionModel collection, TargetModel? target)
    {
        AddSparks(view, "Effects/Particle/target/target_flying_xin");
        var size = view.LocalScale.X * (Math.Max(collection.rowSpan, collection.colSpan) switch { < 3 => 1, 3 => 0.9f, 4 => 0.8f, _ => 0.7f });
        view.RunActions(
        [
            new TolmiraDelayTime(0.1f),
            .. ToySwings.Select(swing => CreateCollectionShake(swing.angle, swing.seconds, size * swing.scale, swing.up)),
            new TolmiraCallFunc(() =>
            {
                view.LocalAngles = default;
                FlyToTarget(view, collection.type, target);
            }),
        ]);
    }

    /// <summary>One swing of a toy that leaves: it turns to an angle, grows or shrinks to a size, and moves up.</summary>
    public static TolmiraFiniteTimeAction CreateCollectionShake(float angle, float duration, float scale, float yOffset) => new TolmiraSpawn(
        new TolmiraRotateTo(duration, 0, 0, angle),
        new TolmiraScaleTo(duration, scale),
        new TolmiraMoveBy(duration, new(0, yOffset, 0)));

    static void AddSparks(SceneObject view, string path)
    {
        if (AssetUtility.InstantiatePrefab(path) is not { } sparks)
            return;
        view.Parent?.Add(sparks);
        sparks.LocalPosition = view.LocalPosition;
        sparks.RunAction(new TolmiraDestroy(2));
    }

    static void FlyToTarget(SceneObject view, CollectionType kind, TargetModel? target)
    {
        if (target is null)
            view.RunActions(new TolmiraScaleTo(0.2f, 0), new TolmiraDestroy(0));
        else
            EffectController.Current?.CollectionFlyToTargetByAnimCurve(view, target, kind);
    }
}
