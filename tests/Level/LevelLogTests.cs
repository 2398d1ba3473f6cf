namespace Tolmira.Tests;

public class LevelLogTests
{
    [Fact]
    public void A_record_comes_back_from_its_text()
    {
        var log = new LevelLog
        {
            level = 7, seedId = 2, result = LevelLogResult.Succ, targetInfo = "3.12.20",
            timePassed = 5_000_000_000, bombCreated = 4, addFiveStep = 1, failedOperation = 9,
        };
        log.continuousElim[9] = 3;
        log.usedProps["Spoon"] = 2;
        var text = log.SerializeToJson();

        var read = new LevelLog();
        read.DeserializeToJson(TolmiraJSON.Deserialize(text, false)!);
        Assert.Equal(text, read.SerializeToJson());
        Assert.Equal((7, 5_000_000_000, 3, 2), (read.level, read.timePassed, read.continuousElim[9], read.usedProps["Spoon"]));

        read.DeserializeToJson(TolmiraJSON.Deserialize("{\"bombRound\": 6}", false)!);
        Assert.Equal((7, 6, 0), (read.level, read.bombRound, read.usedProps.Count));
    }
}
