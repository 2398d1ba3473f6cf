namespace Tolmira;

/// <summary>
/// What of the home screen slides back in after a popup: nothing, all of it from outside the screen, all of it from where it is, or only the buttons.
/// </summary>
public enum eIOHome { None, Home, Shop, Mission }
