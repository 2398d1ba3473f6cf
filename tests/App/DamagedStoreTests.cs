using System.Text;
using System.Text.RegularExpressions;

namespace Tolmira.Tests.App;

/// <summary>Whatever happened to a player's files: the game starts, and what a good copy holds is there.</summary>
public sealed partial class DamagedStoreTests
{
    const int Players = 60;

    /// <summary>Ways to damage a file: each makes the new text from the one that was saved, by chance; null deletes the file.</summary>
    static readonly Func<string, Random, string?>[] damages =
    [
        static (text, chance) => text[..chance.Next(text.Length)],
        static (text, _) => new('\0', text.Length),
        static (text, chance) => text[..chance.Next(text.Length)].PadRight(text.Length, '\0'),
        static (text, chance) => chance.Next(text.Length) is var at ? text[..at] + (char)(text[at] ^ 1 << chance.Next(5)) + text[(at + 1)..] : text,
        static (_, _) => "",
        static (_, _) => null,
        static (_, chance) => new[] { "[]", "5", "null", "{}", """{ "whole": 5, "real": [], "text": null }""" }[chance.Next(5)],
        static (text, _) => text + text,
        static (text, _) => text.Insert(1, "\"stranger\": { \"a\": [1] },"),
        static (text, chance) => Number().Replace(text, number => chance.Next(4) > 0 ? number.Value : new[] { "-1", "2147483647", "-2147483648", "99999999999", "1.5", "\"x\"", "null" }[chance.Next(7)]),
    ];

    [GeneratedRegex(@"(?<=: )\d+")]
    private static partial Regex Number();

    [Fact]
    public void Nothing_that_a_good_copy_holds_is_lost()
    {
        for (var seed = 0; seed < Players; seed++)
        {
            using var player = new ReturningPlayer();
            var chance = new Random(seed);
            player.Run(ReturningPlayer.FirstDay, me =>
            {
                me.GoToDay(chance.Next(1, 30));
                (me.Star, Booster.AtStart[0].Amount, Booster.WithinLevel[2].Amount, me.Coin) = (chance.Next(9), chance.Next(9), chance.Next(9), 100);
                RunningStage.Current.Step(0.1f);
                me.Coin = 200;
            });
            var held = (Level: 0, Star: 0, Coin: 0, Rockets: 0, Potions: 0, Day: 0, Finished: "");
            player.Run(ReturningPlayer.FirstDay, _ => held = Everything());
            var (own, copyIsGood) = (File.ReadAllText(player.FileOf("player.json")), chance.Next(3) > 0);
            Break("player.json");
            if (!copyIsGood)
                Break("player.before.json");
            for (var start = 0; start < 2; start++)
                player.Run(ReturningPlayer.FirstDay.AddSeconds(60), me =>
                {
                    if (copyIsGood)
                        Assert.Equal((seed, held), (seed, Everything() with { Coin = held.Coin }));
                    Assert.True(me.Coin >= 100 || !copyIsGood && me.Coin >= 0, $"{seed}: {me.Coin} coins");
                    Assert.NotNull(ScriptableObjectTask.Current.Day(me.curDayTask));
                });

            void Break(string name)
            {
                if (damages[chance.Next(damages.Length)](own, chance) is { } text)
                    File.WriteAllText(player.FileOf(name), text, new UTF8Encoding(false));
                else
                    File.Delete(player.FileOf(name));
            }
        }
    }

    [Fact]
    public void Who_has_lost_everything_is_told_beside_the_first_lesson_with_each_start_until_it_is_done()
    {
        using var player = new ReturningPlayer();
        File.WriteAllText(player.FileOf("player.json"), "");
        for (var start = 0; start < 2; start++)
        {
            using var stage = new RunningStage(Game.Options with { Strict = true, DataFolder = player.folder });
            while (TutorialManager.Instance is not { tutorialUI.IsShown: true })
                stage.Step(0.05f);
            Assert.Contains(player.folder, Scenes.Find<PromptInfo>()?.proText.Value);
        }
        using var later = new Player(static user => user.LevelPlay = 2, player.folder);
        Assert.Null(Scenes.Find<PromptInfo>());
    }

    static (int Level, int Star, int Coin, int Rockets, int Potions, int Day, string Finished) Everything() => UserConfig.Instance is var me
        ? (me.LevelPlay, me.Star, me.Coin, Booster.AtStart[0].Amount, Booster.WithinLevel[2].Amount, me.curDayTask, string.Join(' ', me.objectUnlock)) : default;
}
