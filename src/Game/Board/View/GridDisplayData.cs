namespace Tolmira;

/// <summary>Depths, layers and orders that the views of a board share.</summary>
public static class GridDisplayData
{
    public const float UI_DISTANCE = -45;
    public const float MOUSE_MOVE_Z_OFFSET = -0.01f;

    public const string AboveGrid_SortingLayer = "AboveGrid";
    public const string Default_SortingLayer = "Default";

    public const int SortingOrder_Element_Default = 0;
    public const int SortingOrder_Flying_Element_For_Lawnmower = -30;
    public const int SortingOrder_Flying_Key_For_Door = -40;
    public const int SortingOrder_Flying_Element_For_Purple_Box = -60;
}
