namespace Tolmira;

/// <summary>
/// The doors, telephones and lawnmowers of a board, in the order in which keys, rings and collected jellies go to them: by
/// sub-type, then by place.
/// </summary>
public partial class GridModel
{
    readonly Dictionary<ElementColor, LinkedList<(ElementModel lawnmower, int count)>> lawnmowersSorted = [];

    /// <summary>The doors, each with the number of keys that it still needs.</summary>
    public LinkedList<(ElementModel door, int count)> doorsSorted { get; set; } = new();

    public LinkedList<ElementModel> telephoneSorted { get; set; } = new();

    /// <summary>The telephone that rings now.</summary>
    public LinkedListNode<ElementModel>? telephoneCurrent { get; set; }

    public void TryAddDoorToList(ElementModel element)
    {
        if (element.type == ElementType.Door)
            Insert(doorsSorted, (door: element, count: element.hp), entry => entry.door.subType);
    }

    /// <summary>Gives the next key its door, and counts the key there; null when no door waits for one.</summary>
    public ElementModel? GetDoor() => Serve(doorsSorted);

    public void UseSpoonOnDoor(ElementModel door) => Remove(doorsSorted, door);

    /// <summary>Adds a telephone to those that will ring; until it does, it takes no hits.</summary>
    public void TryAddTelephoneToList(ElementModel element)
    {
        if (element.type != ElementType.Telephone)
            return;
        element.isInvincible = true;
        Insert(telephoneSorted, element, entry => entry.subType);
    }

    public bool IsCurrentTelephone(ElementModel? element) => element != null && telephoneCurrent?.Value == element;

    public void NextTelephone()
    {
        if (telephoneCurrent is not { } ringing)
            return;
        if (telephoneSorted.Count > 1)
        {
            if (!ringing.Value.isDead)
                ringing.Value.isInvincible = true;
            telephoneCurrent = ringing.Next ?? telephoneSorted.First!;
            telephoneCurrent.Value.isInvincible = false;
        }
        if (ringing.Value.isDead && ringing.List == telephoneSorted)
            telephoneSorted.Remove(ringing);
    }

    public void TryAddLawnmowerToList(ElementModel element)
    {
        if (element.type != ElementType.Lawnmower)
            return;
        if (!lawnmowersSorted.TryGetValue(element.color, out var waiting))
            lawnmowersSorted[element.color] = waiting = new();
        Insert(waiting, (lawnmower: element, count: element.hp), entry => entry.lawnmower.subType);
    }

    /// <summary>Gives the next jelly of a colour its lawnmower, and counts the jelly there; null when no lawnmower waits for the colour.</summary>
    public ElementModel? GetLawnmower(ElementColor color)
    {
        if (!lawnmowersSorted.TryGetValue(color, out var waiting))
            return null;
        var lawnmower = Serve(waiting);
        ForgetIfEmpty(color);
        return lawnmower;
    }

    public void UseSpoonOnLawnmower(ElementModel element)
    {
        foreach (var waiting in lawnmowersSorted.Values)
            if (Remove(waiting, element))
                break;
        ForgetIfEmpty(element.color);
    }

    public bool HasSpecifiedLawnmower(ElementColor color) => lawnmowersSorted.ContainsKey(color);

    void StartTelephones()
    {
        telephoneCurrent = telephoneSorted.First;
        if (telephoneCurrent != null)
            telephoneCurrent.Value.isInvincible = false;
    }

    void ForgetIfEmpty(ElementColor color)
    {
        if (lawnmowersSorted.TryGetValue(color, out var waiting) && waiting.Count == 0)
            lawnmowersSorted.Remove(color);
    }

    /// <summary>Puts an entry before the first one of a greater sub-type, so that equal ones stay in the order in which they came.</summary>
    static void Insert<T>(LinkedList<T> list, T entry, Func<T, int> subType)
    {
        var later = list.First;
        while (later != null && subType(later.Value) <= subType(entry))
            later = later.Next;
        if (later != null)
            list.AddBefore(later, entry);
        else
            list.AddLast(entry);
    }

    /// <summary>Gives the first piece that waits and counts it down; it leaves the list when nothing more is to come.</summary>
    static ElementModel? Serve(LinkedList<(ElementModel element, int count)> waiting)
    {
        if (waiting.First is not { } first)
            return null;
        first.ValueRef.count--;
        if (first.Value.count <= 0)
            waiting.Remove(first);
        return first.Value.element;
    }

    static bool Remove(LinkedList<(ElementModel element, int count)> waiting, ElementModel element)
    {
        for (var node = waiting.First; node != null; node = node.Next)
            if (node.Value.element == element)
            {
                waiting.Remove(node);
                return true;
            }
        return false;
    }
}
