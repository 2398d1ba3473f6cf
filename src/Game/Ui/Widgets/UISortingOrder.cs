namespace Tolmira;

/// <summary>Gives widgets with canvases of their own an order that follows their place in the tree.</summary>
public class UISortingOrderGroup : Component, IEveryFrame
{
    const int sortingMaxOrder = 0x7fff;
    const int Spare = 5;

    /// <summary>The number of objects side by side in the tree that can have an order of their own.</summary>
    static readonly StageLocal<int> length = new(static () => 10);

    (SceneObject? Parent, int Index) last = (null, -1);

    public int Order { get; private set; }

    protected override void WhenStarted() => CheckAndUpdateUISortingOrders();

    public void EveryFrame()
    {
        if (last == (Object.Parent, Object.Index))
            return;
        last = (Object.Parent, Object.Index);
        UpdateOrder();
    }

    public void UpdateOrder()
    {
        var (order, step) = (0, sortingMaxOrder);
        var way = new Stack<int>();
        for (var it = Object; it is not null; it = it.Parent)
            way.Push(Math.Min(it.Index + 1, length.Value));
        foreach (var place in way)
            order += (step /= length.Value) * place;
        if (order == Order)
            return;
        Order = order;
        UpdateUISortingOrders();
    }

    /// <summary>Applies the group's order to all its widgets, also to those that are hidden now.</summary>
    public void UpdateUISortingOrders()
    {
        foreach (var one in Object.GetAllBelow<UISortingOrder>(inactive: true))
            one.UpdateOrder();
    }

    /// <summary>Widens the room between two groups, if this one has more widgets than fit into it.</summary>
    public void CheckAndUpdateUISortingOrders()
    {
        var count = Object.GetAllBelow<UISortingOrder>().Count;
        if (count > length.Value)
            UpdateLength(count + Spare);
    }

    /// <summary>Sets how many objects side by side in the tree can have an order of their own, and orders all groups anew.</summary>
    public static void UpdateLength(int value)
    {
        length.Value = value;
        foreach (var group in Scenes.FindAll<UISortingOrderGroup>())
            group.UpdateOrder();
    }
}

/// <summary>
/// Gives all that is drawn at and below its object one order: its own plus that of its group. Objects with an order of their own are left out.
/// </summary>
public class UISortingOrder : Component, IEveryFrame
{
    UISortingOrderGroup? group;
    SceneObject? parent;

    public int Order
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (Object.Exists)
                UpdateOrder();
        }
    }

    protected override void WhenStarted() => UpdateUISortingOrderGroup();

    public void EveryFrame()
    {
        if (Object.Parent != parent)
            UpdateUISortingOrderGroup();
    }

    void UpdateUISortingOrderGroup()
    {
        (parent, group) = (Object.Parent, null);
        for (var it = Object; group is null && it is not null; it = it.Parent)
            group = it.Get<UISortingOrderGroup>();
        group?.CheckAndUpdateUISortingOrders();
        UpdateOrder();
    }

    public void UpdateOrder() => SetOrder(Object, Order + (group?.Order ?? 0));

    static void SetOrder(SceneObject it, int order)
    {
        if (it.Get<Canvas>() is { } canvas)
        {
            canvas.Layer ??= LayerAbove(it);        // without one it would stay in the canvas above
            canvas.Order = order;
        }
        if (it.Get<Renderer>() is { } renderer)
            renderer.Order = order;
        foreach (var child in it)
            if (child.Get<UISortingOrder>() is null)
                SetOrder(child, order);
    }

    /// <summary>The layer of the nearest canvas above that has one.</summary>
    static string LayerAbove(SceneObject it)
    {
        while (it.Parent is { } parent)
        {
            it = parent;
            if (it.Get<Canvas>()?.Layer is { } layer)
                return layer;
        }
        return "Default";
    }
}
