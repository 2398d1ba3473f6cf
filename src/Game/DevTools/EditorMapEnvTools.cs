namespace Tolmira;

/// <summary>
/// Gives all that is drawn in a house its order: canvases behind all else, figures behind pictures, and one number for each picture, however often it
/// hangs.
/// </summary>
public static class EditorMapEnvTools
{
    const string Root = "JovEnv", Common = "jovenv_common";
    const int orderUnderSpine = 20001, orderSpine = 20100, orderCommon = 20300, FirstPicture = 30000;

    static readonly StageLocal<Dictionary<string, int>> picOrder = new(static () => []);

    public static void setEnvOrder(SceneObject jovEnv) => printOrder(jovEnv);

    /// <summary>Gives an object, and all below it, their order.</summary>
    public static void printOrder(SceneObject it)
    {
        if (it.Get<Figure>() is { } figure)
            figure.Order = orderSpine;
        else if (it.Get<Canvas>() is { } group)
            group.Order = orderUnderSpine;
        else if (it.Get<WorldImage>() is { Sprite.Texture.Name: var name, Order: >= 0 } picture)
        {
            var isCommon = name.Contains(Common);
            if (!isCommon && !picOrder.Value.ContainsKey(name))
                picOrder.Value[name] = FirstPicture + picOrder.Value.Count;
            picture.Order = isCommon ? orderCommon : picOrder.Value[name];
            it.Active &= !isCommon;
        }
        foreach (var child in it)
            printOrder(child);
    }

    /// <summary>The path from the house's root down to an object, with a name at its end.</summary>
    public static string GetPath(SceneObject target, string name)
    {
        for (SceneObject? it = target; it is not null && it.Name != Root; it = it.Parent)
            name = $"{it.Name}/{name}";
        return name;
    }
}
