using System.Numerics;

namespace Tolmira;

/// <summary>A full nozzle blows bubbles that wrap the pieces they reach. The board takes each one when its flight's time is over.</summary>
public class SprayBubblesCmd(ElementModel nozzle, IReadOnlyList<CellModel> targetCells) : BaseCommand
{
    const float SecondsPerCell = 0.2f, LongestGrowth = 0.3f;
    const float NozzleMouth = 0.5f;         // above its cell
    const float SmallestScale = 0.1f;
    const float Rest = 0.4f;

    readonly Grid? board = Shown;
    readonly List<(CellModel target, ObstacleModel bubble, Obstacle? view, float left)> flights = [];
    float timeCount;

    public override void Start()
    {
        SoundManager.Instance?.BlowBubbles();
        var mouth = new Vector3(nozzle.col, nozzle.row + NozzleMouth, 0);
        foreach (var target in targetCells)
        {
            var bubble = ObstacleModel.CreateBubble();
            bubble.SetPosition(target.row, target.col);
            var seconds = SecondsPerCell * Vector3.Distance(mouth, new(target.col, target.row, 0));
            var view = board.Exists && Effects is { } effects ? ShowFlight(effects, bubble, mouth, seconds) : null;
            flights.Add((target, bubble, view, seconds));
        }
    }

    public override void Update(float deltaTime)
    {
        if (isDone)
            return;
        if (flights.Count == 0 && (timeCount += deltaTime) >= Rest)
            Done();
        for (var i = flights.Count - 1; i >= 0; i--)
        {
            var (target, bubble, view, left) = flights[i];
            flights[i] = (target, bubble, view, left - deltaTime);
            if (left > deltaTime)
                continue;
            flights.RemoveAt(i);
            Land(target, bubble, view);
        }
    }

    static Obstacle ShowFlight(EffectController effects, ObstacleModel bubble, Vector3 mouth, float seconds)
    {
        var view = AssetUtility.CreateObstacle(bubble);
        var flying = view.Object;
        effects.gridEffectsHolder.Add(flying);
        (flying.LocalPosition, flying.LocalScale) = (mouth, new(SmallestScale, SmallestScale, 1));
        flying.RunActions(new TolmiraSpawn(
            new TolmiraEaseExponentialOut(new TolmiraMoveTo(seconds, new(bubble.col, bubble.row, 0), false)),
            new TolmiraScaleTo(MathF.Min(LongestGrowth, seconds), 1)));
        effects.Show("Bubble/bubble_flying_far", 0, 0, seconds, parent: flying);
        return view;
    }

    /// <summary>Wraps the piece on a cell that a bubble has reached; the bubble just vanishes if there is nothing to wrap any more.</summary>
    void Land(CellModel target, ObstacleModel bubble, Obstacle? view)
    {
        var wraps = target.CanBubbled;
        if (wraps)
            target.obstacle = bubble;
        if (!board.Exists)
            return;
        if (!wraps)
        {
            board.DestroyItem(view);
            return;
        }
        SoundManager.Instance?.CreateBubble();
        if (!view.Exists)
            view = AssetUtility.CreateObstacle(bubble);
        view.Object.StopAllActions();
        view.Object.LocalScale = Vector3.One;
        view.UpdateHolder(board);
        view.ResetPosition();
        board.AddItem(view);
        view.ShowAnim("bubble_encase");
    }
}
