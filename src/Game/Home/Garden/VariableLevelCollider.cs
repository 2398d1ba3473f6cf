using System.Numerics;

namespace Tolmira;

/// <summary>The sandcastle. Each tap builds on, from the keep to the flag, and what can be tapped grows with it.</summary>
public class VariableLevelCollider : Component
{
    const string Sets = "collider_", ClickEvent = "On_Sandcastle_Click", Grows = "grows";

    public static readonly Part[] Parts = ["keep", "towers", "shells", "flag"];

    public static readonly Motion[] Plays =
    [
        new Motion(Grows, 0.45f)
            .Scale(PieceFigure.Ground,
                Motions.Smooth((0, 1.1f), (0.14f, 0.94f), (0.3f, 1.03f), (0.45f, 1)),
                Motions.Smooth((0, 0.8f), (0.14f, 1.12f), (0.3f, 0.97f), (0.45f, 1))),
    ];

    /// <summary>What can be tapped at each stage, over the castle's foot.</summary>
    static readonly (Vector2 Size, Vector2 Offset)[] stages =
    [
        (new(1.2f, 1.3f), new(0, 0.6f)),
        (new(2.2f, 1.3f), new(0, 0.6f)),
        (new(2.4f, 1.4f), new(0, 0.6f)),
        (new(2.4f, 2), new(0, 0.9f)),
    ];

    readonly List<List<SceneObject>> colliders = [];
    int currentLevel;
    bool isEnable = true;
    Figure? castle;

    static SceneObject[] Areas() =>
        [.. stages.Select(static (stage, index) => new SceneObject(Sets + index)
        {
            new SceneObject("Area") { new TouchArea { Size = stage.Size, Offset = stage.Offset } },
        })];

    protected override void WhenCreated()
    {
        castle = Object.Get<Figure>();
        if (Object.ChildCount == 0)
            Object.With(Areas());
        for (var n = 0; n < Object.ChildCount; n++)
        {
            var set = Object.FirstOrDefault(child => child.Name == Sets + n);
            if (set is null)
                TolmiraDebug.LogError($"The sandcastle has no touch areas collider_{n}.");
            colliders.Add([.. set ?? []]);
        }
        if (castle.Exists)
            EventManager.RegisterEvent(castle, MapObjectCollider.CLICKED, Touch);
        EventManager.RegisterEvent(ClickEvent, BuildOn);
        ExectFixCollider(0);
    }

    protected override void WhenDestroyed()
    {
        if (castle is not null)
            EventManager.UnregisterEvent(castle, MapObjectCollider.CLICKED, Touch);
        EventManager.UnregisterEvent(ClickEvent, BuildOn);
    }

    void Touch()
    {
        if (Input.Touches is [var finger, ..] && Camera.Main?.ToWorld(finger.Position) is { } at && TouchArea.At(new(at.X, at.Y)) is { } area)
            OnClick(area.Object);
    }

    public void OnClick(object area)
    {
        if (isEnable && colliders[currentLevel].Contains(area))
            EventManager.ExecuteEvent(ClickEvent);
    }

    void BuildOn()
    {
        ExectFixCollider(currentLevel + 1);
        SetColliderEnable(currentLevel < Parts.Length - 1);         // the flag flies: it is finished
        castle?.Play(Grows);
    }

    public void SetColliderEnable(bool enable) => isEnable = enable;

    /// <param name="level">The stage to show, from 0. With -1 it is the first, and can't be built on; with less the castle keeps its stage.</param>
    public void ExectFixCollider(int level)
    {
        if (level < -1)
            level = currentLevel;
        isEnable = level != -1;
        currentLevel = Math.Clamp(level, 0, colliders.Count - 1);
        for (var set = 0; set < colliders.Count; set++)
            foreach (var area in colliders[set])
                area.Active = set == currentLevel;
        for (var part = 0; part < Parts.Length; part++)
            castle?.Show(Parts[part].Name, part <= currentLevel ? Parts[part].Name : null);
    }
}
