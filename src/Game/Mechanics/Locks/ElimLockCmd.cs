using System.Numerics;

namespace Tolmira;

/// <summary>
/// A broken lock lets go of its chains. Each loses a hit point at once; what is seen runs outwards from the lock, from
/// link to cell to link, and then the chains that no lock holds any more are taken off.
/// </summary>
public class ElimLockCmd(ElementModel element) : ElimElementCmd(element)
{
    const float FewChains = 2, ManyChains = 25;

    /// <summary>The direction in which the wave has reached a chained cell, and whether the chain there breaks.</summary>
    readonly record struct Way(Vector2 Direction, bool Breaks);

    readonly GridModel grid = Engine.grid;
    readonly ChainController? chains = Shown?.chainController;
    readonly Dictionary<CellModel, Way> reached = [];
    readonly List<CellModel> freed = [];
    List<CellModel> front = [];
    float timeCount, toLinks, toCells;
    bool isAtLinks = true;

    public override void Start()
    {
        base.Start();
        var held = Chains.HeldBy(grid, _element);
        foreach (var chained in held)
            if (--chained.obstacle!.hp <= 0)
                freed.Add(chained);
        // Long chains run faster.
        var share = Math.Clamp((held.Count - FewChains) / (ManyChains - FewChains), 0, 1);
        toLinks = float.Lerp(0.1f, 0.02f, share);
        toCells = float.Lerp(0.08f, 0.01f, share);
        if (grid.GetCellAt(_element.position) is { } cell)
        {
            reached[cell] = default;
            front.Add(cell);
        }
    }

    public override void Update(float deltaTime)
    {
        if (isDone)
            return;
        timeCount += deltaTime;
        if (timeCount <= (isAtLinks ? toLinks : toCells))
            return;
        timeCount = 0;
        if (isAtLinks)
        {
            front = PlayLinks();
            if (front.Count == 0)
            {
                Done();
                return;
            }
        }
        else
            foreach (var cell in front)
                Play(chains?.GetChainViewByPos(cell.pos, cell.pos), reached[cell].Direction, reached[cell].Breaks);
        isAtLinks = !isAtLinks;
    }

    public override void Done()
    {
        foreach (var cell in freed)
        {
            if (cell.obstacle is not { type: ObstacleType.Chain })
                continue;
            cell.RemoveObstacle();
            Engine.SetCellAllowReceive(cell);
        }
        base.Done();
    }

    /// <summary>Shows the links around the cells reached last, and answers the chained cells behind them.</summary>
    List<CellModel> PlayLinks()
    {
        List<CellModel> next = [];
        var atLock = reached.Count == 1;
        foreach (var cell in front)
            foreach (var side in Engine.SIDE_DIRECTIONS)
            {
                if (grid.GetCellAt(cell.row + (int)side.Y, cell.col + (int)side.X) is not { } neighbour
                    || (reached.ContainsKey(neighbour) && !next.Contains(neighbour)))
                    continue;
                var link = chains?.GetChainViewByPos(cell.pos, neighbour.pos);
                if (Chains.IsChained(neighbour, _element.color))
                {
                    var breaks = atLock ? neighbour.obstacle!.hp <= 0 : reached[cell].Breaks;
                    Play(link, side, breaks || atLock);         // links to the lock itself break in any case
                    if (reached.TryAdd(neighbour, new(side, breaks)))
                        next.Add(neighbour);
                }
                else if (neighbour.element is { isElementLock: true })
                    Play(link, side, false);
            }
        return next;
    }

    static void Play(ChainView? view, Vector2 way, bool breaks)
    {
        var toLeft = way.X > 0 || way.Y < 0;
        if (breaks)
            view?.PlayBreakAnim(toLeft);
        else
            view?.PlayShakeAnim(toLeft);
    }
}
