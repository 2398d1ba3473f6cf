namespace Tolmira;

/// <summary>Whether a cell takes a falling piece: no, yes, or one is on its way already.</summary>
public enum CellReceiveMode
{
    Forbidden = -1,
    Allowable,
    Waiting,
}
