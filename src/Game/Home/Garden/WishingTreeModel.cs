namespace Tolmira;

/// <summary>How often the wishing trees were visited, and how many of the visits haven't been shown yet.</summary>
public class WishingTreeModel
{
    public enum WishTreeType { House = 1, Island = 2 }

    /// <summary>Sent with the tree's total when there are visits to be shown.</summary>
    public const string WISHING_TREE_TAPS_COUNT_CHANGE_EVENT = "WISHING_TREE_TAPS_COUNT_CHANGE_EVENT";

    const string MainKey = "visitsInfo";

    static readonly StageLocal<WishingTreeModel> current = new(static () => new());

    readonly Dictionary<WishTreeType, int> visitInfoDic = [], visitInfoAddDic = [];

    public static WishingTreeModel Current => current.Value;

    /// <summary>Forgets all visits, because the player is another one.</summary>
    public void Reset()
    {
        visitInfoDic.Clear();
        visitInfoAddDic.Clear();
    }

    /// <summary>Writes the visits to a tree in the form that <see cref="GetVisitsInfoResult"/> reads.</summary>
    public static TolmiraJSONObject Visits(WishTreeType type, int total, int added)
    {
        var (data, visits, tree) = (TolmiraJSONObject.CreateDict(), TolmiraJSONObject.CreateList(), TolmiraJSONObject.CreateDict());
        tree.Add("type", (int)type);
        tree.Add("visits", total);
        tree.Add("visitsAdd", added);
        visits.Add(tree);
        data.Add(MainKey, visits);
        return data;
    }

    /// <summary>Takes in the visits to each tree. Where none are said to be new, those count as new by which the total has grown.</summary>
    public void GetVisitsInfoResult(TolmiraJSONObject data)
    {
        foreach (var visits in data.GetList(MainKey))
        {
            var (type, total, added) = ((WishTreeType)visits.GetInt("type", 0), visits.GetInt("visits", 0), visits.GetInt("visitsAdd", 0));
            if (added == 0)
                added = total - GetVisitsNum(type);
            (visitInfoDic[type], visitInfoAddDic[type]) = (total, GetVisitsAddNum(type) + added);
            if (HasNewVisitorWishingTree(type))
                EventManager.ExecuteEvent(WISHING_TREE_TAPS_COUNT_CHANGE_EVENT, total);
        }
    }

    public int GetVisitsNum(WishTreeType type) => visitInfoDic.GetValueOrDefault(type);
    public int GetVisitsAddNum(WishTreeType type) => visitInfoAddDic.GetValueOrDefault(type);
    public bool HasNewVisitorWishingTree(WishTreeType type) => GetVisitsAddNum(type) > 0;

    /// <summary>How many visits the player has seen the result of.</summary>
    public int LastWishingTreeTapsCount(WishTreeType type) => GetVisitsNum(type) - GetVisitsAddNum(type);

    /// <summary>Notes that the player has seen the result of all visits.</summary>
    public void ResetWishingTreeLastVisibleCount(WishTreeType type) => visitInfoAddDic.Remove(type);
}
