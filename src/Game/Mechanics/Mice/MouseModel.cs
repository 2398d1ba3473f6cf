#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace Tolmira;

public class MouseModel
{
    public CollectionModel collectionModel;
    public CellModel fromCell;
    public CellModel? toCell;
    public bool isValid = true;
    public MouseModel(CollectionModel mouse, CellModel cell) => (collectionModel, fromCell) = (mouse, cell);
}
