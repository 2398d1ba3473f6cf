namespace Tolmira;

/// <summary>The red carpet on one cell.</summary>
public class RedCarpetModel(AdditionType type, int hp, int rowSpan, int colSpan) : AdditionModel(type, hp, rowSpan, colSpan)
{
    protected override void InitProperties() => rules = ItemRules.ElimOnUpDead;

    public static bool VerifyFilter(CellModel? cell) => cell?.addition is { IsRedCarpet: true };
}
