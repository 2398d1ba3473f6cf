using System.Numerics;

namespace Tolmira;

/// <summary>
/// Takes special pieces along when the camera moves on to another part of the board: once it has arrived there, they change places with plain pieces.
/// </summary>
public class TransferSpeicalPiecesCmd(int curTarget, GridModel gridModel, UnMatchHandler unmatcher) : BaseCommand
{
    const float Shrinks = 0.25f;

    readonly int leftTarget = curTarget;
    readonly GridRange leftRange = gridModel.activeRange;
    Dictionary<GridPosition, GridPosition> keptPositions = [];

    /// <summary>Hides the special pieces that come along. The camera has set out just before, so its current point is the new one already.</summary>
    public override void Start()
    {
        var nextTarget = gridModel.cameraInfo.curCameraTarget;
        if (nextTarget == leftTarget || !gridModel.cameraTargets.TryGetValue(nextTarget, out var next))
        {
            Done();
            return;
        }
        keptPositions = new SpecialPieceKeeper(gridModel, unmatcher).GetKeepDictionary(leftRange, next.cellRangeBelongToThisPoint);
        foreach (var old in keptPositions.Keys)
            if (Shown?.GetElement(gridModel.GetCellAt(old)?.element) is { } view)
                view.Object.RunActions(new TolmiraScaleTo(Shrinks, 0, 0, 1), new TolmiraCallFunc(() => view.Object.Active = false));

        if (GridCamera.Current is { } camera)
            camera.MoveCompleteEvent += OnCameraArrived;
        else
            PlaceKeptPieces();
    }

    /// <summary>Does nothing: the camera tells when it has arrived.</summary>
    public override void Update(float deltaTime) { }

    void OnCameraArrived(Vector3 position)
    {
        if (GridCamera.Current is { } camera)
            camera.MoveCompleteEvent -= OnCameraArrived;
        PlaceKeptPieces();
    }

    void PlaceKeptPieces()
    {
        foreach ((var old, var place) in keptPositions)
        {
            if (gridModel.GetCellAt(old)?.element is not { } piece || gridModel.GetCellAt(place)?.element is not { } replaced)
                continue;
            var copy = Copy(piece);
            Engine.ReplaceElement(piece, Copy(replaced), true, true);          // or the hidden piece would fall into the next part unseen
            Engine.ReplaceElement(replaced, copy, true, true);
            Shown?.GetElement(copy)?.ShowBombAnim();
        }
        Done();

        static ElementModel Copy(ElementModel piece) => ElementModel.Create(piece.type, piece.subType, piece.color, piece.hp);
    }
}
