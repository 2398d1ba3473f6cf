using System.Numerics;

namespace Tolmira.Tests;

/// <summary>Opens the game as a player does, and looks and presses where a player would.</summary>
sealed class Player : IDisposable
{
    public readonly RunningStage stage;

    /// <param name="profile">Changes the profile before the home screen is seen.</param>
    /// <param name="date">When the game starts; at noon of a fixed day unless given.</param>
    public Player(Action<UserConfig>? profile = null, string? folder = null, DateTime? date = null)
    {
        stage = new(Game.Options with { Strict = true, Seed = 1, DataFolder = folder, Date = date ?? App.ReturningPlayer.FirstDay });
        AdvertService.Seconds = 0;                                // nobody waits in a test
        WaitFor(() => GameManager.Instance.isLaunched);
        profile?.Invoke(UserConfig.Instance);
        WaitFor(() => HomeUI.Current.Exists);
        Wait(1);
        TutorialManager.Instance!.TutorialDone();           // this player knows where to press
    }

    public static HomeUI Home => HomeUI.Current!;
    public static GoldPropertyView Coins => GoldPropertyView.Current!;

    public static T? Open<T>() where T : PopupPanel => Scenes.Find<T>();

    /// <summary>
    /// Makes a profile as if all levels before this one had been won; whole days that their stars pay for are built into the house.
    /// </summary>
    public static void Reach(int level)
    {
        var (user, day, stars) = (UserConfig.Instance, 1, level - 1);
        while (ScriptableObjectTask.Current.Day(day) is { } tasks && tasks.totalStar <= stars)
            (day, stars) = (day + 1, stars - tasks.totalStar);
        user.GoToDay(day);
        (user.LevelPlay, user.Star) = (level, stars);
    }

    public void Wait(float seconds) => stage.Step(0.05f, (int)MathF.Ceiling(seconds / 0.05f));

    /// <summary>Skips the letters of the house, and taps through its talks.</summary>
    /// <param name="listens">Called for each letter, and for each sentence that somebody says.</param>
    public void HearOut(Action? listens = null)
    {
        while (HouseStory.Current!.IsTelling)
        {
            listens?.Invoke();
            if (Letter.Current is { IsShow: true })
                Press("Skip", wait: 0.5f, ifThere: true);
            Press("Dim", wait: 4, ifThere: true);
        }
    }

    public void WaitFor(Func<bool> done)
    {
        for (var frames = 0; !done(); frames++)
        {
            Assert.True(frames < 1000, "It never came.");
            stage.Step(0.05f);
        }
    }

    /// <summary>Finds a button by its words or its name, presses it with the pointer, and waits for what follows.</summary>
    public void Press(string name, float wait = 1, bool ifThere = false)
    {
        var button = Scenes.FindAll<Button>().Find(button => button.Object.Name == name);
        if (ifThere && !button.Exists)
            return;
        Assert.True(button.Exists, $"There is no button \"{name}\" to be seen.");
        Press(button.Object, wait);
    }

    public void Press(SceneObject target, float wait = 1)
    {
        Tap(target.Position);
        Wait(wait);
    }

    public void Tap(Vector3 place)
    {
        stage.Press(Camera.Main!.ToScreen(place));
        stage.Step(0.05f);
        stage.Release();
        stage.Step(0.05f);
    }

    public void CloseCoinShop()
    {
        if (Open<ShopCoinPanel>() is { } shop)
            Press(TransformUtil.FindSubChild(shop.Object, "Close")!);
    }

    public void Dispose() => stage.Dispose();
}
