namespace Tolmira;

/// <summary>Pages on the web that the settings may name.</summary>
public enum CommunityPage { Rate, Share, Social, Photos, News, Website, MoreGames, Login }
