using System.Numerics;

namespace Tolmira;

/// <summary>One cell's piece of a conveyor belt.</summary>
public class Conveyor
{
    /// <summary>The number of the belt that this piece belongs to; −1 until a belt takes it.</summary>
    public int id = -1;

    public GridPosition pos { get; private set; }

    public Vector2 outDirection { get; }
    public Vector2 inDirection { get; }
    public int teleInId { get; }
    public int teleOutId { get; }

    /// <summary>Whether the piece is drawn a little deeper, because it is an end of a teleport and lies beside another belt cell.</summary>
    public bool lowered { get; set; }

    public bool isTeleIn => teleInId > 0;
    public bool isTeleOut => teleOutId > 0;
    public bool HasTele => isTeleIn || isTeleOut;
    public bool isTurn => outDirection != inDirection;
    public bool isClockWise => outDirection.X * inDirection.Y - outDirection.Y * inDirection.X > 0;

    public Conveyor(ConveyorConfig conf) : this(conf.outDirection, conf.inDirection, conf.teleInId, conf.teleOutId)
    {
    }

    public Conveyor(Vector2 outDirection, Vector2 inDirection, int teleInId, int teleOutId)
    {
        this.outDirection = outDirection;
        this.inDirection = inDirection;
        this.teleInId = teleInId;
        this.teleOutId = teleOutId;
    }

    public void SetPosition(int row, int col) => pos = new(row, col);

    public static string GetConveyorViewResource(bool isTurn) => isTurn ? "ConveyorTurn" : "ConveyorForward";

    public override string ToString() => $"[Conveyor: outd:{outDirection} ind:{inDirection} teleId:{teleInId}]";
}
