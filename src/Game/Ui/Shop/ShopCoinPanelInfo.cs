namespace Tolmira;

/// <summary>Whether the coin shop opens over another panel.</summary>
public record ShopCoinPanelInfo(bool haveAnotherPanel);
