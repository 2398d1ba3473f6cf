namespace Tolmira.Tests.EndToEnd;

/// <summary>
/// Plays from level to level as players do. <c>ROAD=1-241 ./test --filter RoadTests</c> plays all levels, other numbers any part of them.
/// </summary>
public class RoadTests
{
    [Fact]
    public void The_road_leads_through_home_and_back()
    {
        int[] road = [.. (Environment.GetEnvironmentVariable("ROAD") ?? "1-7").Split('-').Select(int.Parse)];
        using var traveller = new Traveller(road[0]);
        traveller.GoTo(road[1]);
        Assert.Empty(traveller.Errors);
        if (road[0] == 1)
            Assert.Superset(new HashSet<eTutorial> { eTutorial.MatchElement, eTutorial.DoTask, eTutorial.DoubleTapRocket, eTutorial.DoubleTapSquare, eTutorial.DoubleTapBomb, eTutorial.SwapRainbow, eTutorial.CombineProp }, traveller.Lessons);
    }
}
