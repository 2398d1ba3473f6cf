namespace Tolmira;

/// <summary>Whether the mouse of a mice box is on its way.</summary>
public enum MouseState
{
    Empty,
    MouseMoving,
}
