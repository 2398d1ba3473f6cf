using System.Numerics;

namespace Tolmira;

/// <summary>Makes the view of a model: a borrowed figure in a holder of its own. Other files of this class know the templates.</summary>
public static partial class AssetUtility
{
    /// <summary>Borrows a figure, and sets back what its last user has changed.</summary>
    static SceneObject? Figure(string? path, string name, float scale, Vector3 at = default)
    {
        if (InstantiatePrefab(path) is not { } figure)
            return null;
        figure.StopAllActions();
        figure.Name = name;
        figure.SetAlpha(1);
        figure.SetSortingLayer(GridDisplayData.Default_SortingLayer);
        figure.SetSortingOrder(GridDisplayData.SortingOrder_Element_Default);
        figure.LocalPosition = at;
        figure.LocalAngles = default;
        figure.LocalScale = new(scale, scale, 1);
        return figure;
    }

    /// <summary>Makes an empty object with the figure inside. Without a figure the view is empty, and the board goes on.</summary>
    static SceneObject Holder(string name, Vector3 at, SceneObject? figure)
    {
        var holder = new SceneObject(name, at);
        if (figure is not null)
            holder.Add(figure);
        return holder;
    }

    /// <summary>The view of a board item on its cell, showing its model.</summary>
    static T ItemOn<T>(T view, ItemModel model, SceneObject? figure) where T : ItemView
    {
        Holder(model.name, new(model.col, model.row, 0), figure).Add(view);
        view.pooledObj = figure;
        view.model = model;
        return view;
    }
}
