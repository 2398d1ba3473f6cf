namespace Tolmira;

/// <summary>Depths, layers and orders that the views of a board share.</summary>
public static class GridDisplayData
{
    public const float GRID_MASK_Z = 0;
    public const float CAMERA_DISTANCE = -50;
    public const float UI_DISTANCE = -45;
    public const float MOUSE_MOVE_Z_OFFSET = -0.01f;

    public const string AboveGrid_SortingLayer = "AboveGrid";
    public const string Default_SortingLayer = "Default";
    public const string Grid_SortingLayer = "Grid";

    public const int sortingOrder_BrickEliminate = 1;
    public const int sortingOrder_OverBricks = 2;
    public const int SortingOrder_Element_Default = 0;
    public const int SortingOrder_Flying_Element_For_Train_Ticket = -20;
    public const int SortingOrder_Flying_Element_For_Lawnmower = -30;
    public const int SortingOrder_Flying_Key_For_Door = -40;
    public const int SortingOrder_Flying_Element_For_Purple_Box = -60;
    public const int SortingOrder_Shuffle = 20;
}

/// <summary>Depths of single kinds.</summary>
public static class ITEM_Z
{
    /// <summary>Where a conveyor sets a mouse down.</summary>
    public const float mice_z = -0.1f;
}
