namespace Tolmira;

/// <summary>What of the home screen slides back in after a popup: nothing, all, all with the coins, or the buttons.</summary>
public enum eIOHome { None, Home, Shop, Mission }
