namespace Tolmira;

/// <summary>
/// A wall between two neighbouring cells or on the board's edge. Its keys are the doubled coordinates of the point
/// halfway between the two cells.
/// </summary>
public class BorderModel(int key1, int key2, BorderConfig config)
{
    public readonly int key1 = key1, key2 = key2;

    /// <summary>Whether the wall stands whatever hits it.</summary>
    public bool IsSteady => config.isSteady;

    public int Hp { get => config.hp; set => config.hp = value; }

    public bool CanRemove => !IsSteady && Hp <= 0;
}
