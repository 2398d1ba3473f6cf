using System.Numerics;

namespace Tolmira;

/// <summary>The views of pieces, obstacles and additions, and the copies that fly to the level targets.</summary>
public static partial class AssetUtility
{
    const float ItemScale = 0.5f;
    internal const float LargeItemScale = 0.61f;

    /// <param name="mask">True for a piece that is still outside the board: only what lies inside shows, until its move says otherwise.</param>
    public static Element CreateElement(ElementModel model, bool mask = false)
    {
        var view = model.Kind.BringsView
            ? CreateElement<Element>(model, 1, LargeItemScale)
            : ItemOn(model.Kind.View(), model, Figure(model.GetResPath(), "Spine" + model.name, model.Kind.Scale, model.Kind.At));
        if (mask && view.Board is { } board)
            view.ShowOnlyInside(board.ActiveArea);
        return view;
    }

    /// <summary>Makes a piece whose template carries the view itself.</summary>
    public static T CreateElement<T>(ElementModel model, float opacity, float scale) where T : Element
    {
        var made = Figure(model.GetResPath(), "Spine" + model.name, scale, new(model.col, model.row, 0))
            ?? new SceneObject("Spine" + model.name, new(model.col, model.row, 0));
        made.SetAlpha(opacity);
        var view = made.Get<T>() ?? made.Add((T)new Element());
        view.pooledObj = made;
        view.model = model;
        return view;
    }

    public static Obstacle CreateObstacle(ObstacleModel model) =>
        ItemOn(model.Kind.View(), model, Figure(model.Kind.Template, "Spine" + model.name, LargeItemScale));

    public static Addition CreateAddition(AdditionModel model)
    {
        var figure = Figure(model.ResPath, "Spine" + model.name, ItemScale);
        var view = Addition.Factory.Create(Holder(model.name, new(model.col, model.row, 0), figure), model.type);
        view.pooledObj = figure;
        view.model = model;
        return view;
    }

    /// <summary>A copy of what the target counts. Null for kinds that don't fly.</summary>
    public static SceneObject? CreateFlyingTargetByTargetModel(TargetModel target, ElementModel? element)
    {
        switch (target.type)
        {
            case ItemType.Element:
                var collected = element ?? ElementModel.Create((ElementType)target.subType, color: target.color);
                return ItemKinds.Of((ElementType)target.subType).Copy?.Invoke(collected) is { } copy ? CreateElement(copy).Object : null;
            case ItemType.Obstacle when ItemKinds.Of((ObstacleType)target.subType) is { Flies: true }:
                return CreateObstacle(new((ObstacleType)target.subType, 1, 1, 1, target.color)).Object;
            case ItemType.Addition when ItemKinds.Of((AdditionType)target.subType) is { Flies: not null }:
                var addition = CreateAddition(AdditionModel.Factory.Create((AdditionType)target.subType, 1, 1, 1)!).Object;
                if (InstantiatePrefab("Effects/Particle/target/target_flying2") is { } sparks)
                {
                    addition.Add(sparks);
                    (sparks.LocalPosition, sparks.LocalAngles, sparks.LocalScale) = (default, default, Vector3.One);
                }
                return addition;
            default:
                return null;
        }
    }
}
