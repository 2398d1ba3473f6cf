namespace Tolmira;

/// <summary>How a step on the way to a review has ended.</summary>
public enum ReviewError { None, NoPage, NoBrowser }

/// <summary>Stands in for a shop's reviews, which this game doesn't have: players rate it on the page that the settings name.</summary>
sealed class ReviewService(CommunityController? community)
{
    public ReviewError Request() => community?.Has(CommunityPage.Rate) is true ? ReviewError.None : ReviewError.NoPage;
    public ReviewError Launch() => community?.Open(CommunityPage.Rate) is true ? ReviewError.None : ReviewError.NoBrowser;
}

/// <summary>Lets the player write a review, and tells the log of each step on the way there.</summary>
public class RateController : Component
{
    static readonly StageLocal<RateController?> instance = new();

    public static RateController? Instance => instance.Value.Living;

    /// <summary>The name of what went wrong the last time; empty when nothing did.</summary>
    public string errorMessage { get; private set; } = "";

    protected override void WhenCreated() => instance.Value = this;

    public void Rate()
    {
        var reviews = new ReviewService(Object.Get<CommunityController>());
        errorMessage = "";
        TolmiraDebug.LogFormat("Request ReviewFlow");
        if (!Succeeds("RequestFlow result: {0}", reviews.Request()))
            return;
        TolmiraDebug.LogFormat("Launch Review Flow");
        if (Succeeds("LaunchFlow operation: {0}", reviews.Launch()))
            TolmiraDebug.LogFormat("RateApi Complete");
    }

    /// <summary>Tells the log how a step has ended, and keeps the name of what went wrong.</summary>
    bool Succeeds(string format, ReviewError result)
    {
        TolmiraDebug.LogFormat(format, result);
        if (result == ReviewError.None)
            return true;
        errorMessage = result.ToString();
        TolmiraDebug.LogWarning(errorMessage);
        return false;
    }
}
