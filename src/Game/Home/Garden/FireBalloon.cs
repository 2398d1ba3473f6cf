using System.Numerics;
using static Tolmira.Motions;

namespace Tolmira;

/// <summary>
/// The balloon over the garden. Its pilot has something to say now and then, and rejoices when a day's work is done. On the last day
/// it lands at the terrace's mast.
/// </summary>
public class FireBalloon : Neighbour
{
    const string SpineName_StillSpineName = "still", SpineName_LeisureName = "leisure",
        SpineName_VictoryName = "victory", SpineName_ReadyName = "ready", Lands = "lands";
    const int ShortestSilence = 5, LongestSilence = 10;
    const float SpeaksFor = 2;

    static readonly StageLocal<FireBalloon?> current = new();

    /// <summary>How the balloon looks once all work in the house is done.</summary>
    public const string Party = "party";

    public static readonly Part[] Parts = ["ropes", "pilot", "basket", "envelope"];

    public static readonly Motion[] Plays =
    [
        new Motion(SpineName_StillSpineName, 4).Turn("pilot", Smooth((0, 0), (1, 2), (3, -2), (4, 0))),
        new Motion(SpineName_LeisureName, 3)
            .Turn("pilot", Smooth((0, 0), (0.3f, -12), (0.6f, 6), (0.9f, -12), (1.2f, 6), (1.5f, -12), (2, 0), (3, 0)))
            .Scale("envelope",
                Smooth((0, 1), (1.8f, 1), (2.2f, 1.04f), (2.6f, 0.99f), (3, 1)),
                Smooth((0, 1), (1.8f, 1), (2.2f, 1.03f), (2.6f, 0.99f), (3, 1))),
        new Motion(SpineName_VictoryName, 2.8f)
            .Move(PieceFigure.Ground, null, Smooth((0, 0), (0.2f, -0.12f), (0.7f, 0.55f), (1.2f, 0.1f), (1.7f, 0.5f), (2.3f, -0.05f), (2.8f, 0)))
            .Turn(PieceFigure.Ground, Smooth((0, 0), (0.5f, 7), (1.1f, -7), (1.7f, 5), (2.3f, -2), (2.8f, 0)))
            .Move("pilot", null,
                Smooth((0, 0), (0.25f, 0.16f), (0.5f, 0), (0.75f, 0.16f), (1, 0), (1.25f, 0.16f), (1.5f, 0), (1.75f, 0.16f), (2, 0), (2.8f, 0)))
            .Scale("envelope",
                Smooth((0, 1), (0.2f, 1.08f), (0.7f, 0.96f), (1.2f, 1.05f), (1.7f, 0.98f), (2.8f, 1)),
                Smooth((0, 1), (0.2f, 0.95f), (0.7f, 1.06f), (1.2f, 0.97f), (1.7f, 1.03f), (2.8f, 1))),
        new Motion(SpineName_ReadyName, 0.8f).Scale("envelope", Smooth((0, 1), (0.3f, 1.03f), (0.8f, 1)), Smooth((0, 1), (0.3f, 0.98f), (0.8f, 1))),
        new Motion(Lands, 3.2f)
            .Move(PieceFigure.Ground, Smooth((0, -2.4f), (2.4f, 0.1f), (3.2f, 0)), Smooth((0, 5.5f), (2.4f, -0.1f), (2.8f, 0.08f), (3.2f, 0)))
            .Turn(PieceFigure.Ground, Smooth((0, -5), (1.6f, 4), (2.5f, -3), (3.2f, 0))),
    ];

    /// <summary>The pilot's lines, and which of them he said last.</summary>
    public string[] sBubbleContex = [];
    int lastBundleIndex = -1;

    /// <summary>The pilot's mouth, seen from where the balloon stands.</summary>
    public Vector2 speakPoint = new(0.55f, 1.35f);

    /// <summary>The balloon that was last in sight.</summary>
    public static FireBalloon? instance => current.Value.Living;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        spine?.Completed += GoOn;
    }

    protected override void WhenEnabled()
    {
        current.Value = this;
        Dress();
        Play(SpineName_StillSpineName, loops: false);
        StartRoutine(Chat());
    }

    public override void Arrive() => Play(Lands, loops: false);

    protected override void WhenDestroyed()
    {
        if (current.Value == this)
            current.Value = null;
    }

    IEnumerator<Wait> Chat()
    {
        while (true)
        {
            yield return Wait.Seconds(TolmiraRandom.GetRandomInt(ShortestSilence, LongestSilence));
            if (CanSpeak)
                RandomSpeak();
            yield return Wait.Seconds(SpeaksFor);
            HideSpeak();
        }
    }

    /// <summary>Goes on when a motion has ended: the balloon rests most of the time, and now and then the pilot waves.</summary>
    void GoOn(Track ended)
    {
        if (ended.Index != Doing)
            return;
        Play(ended.Name switch
        {
            SpineName_VictoryName => SpineName_ReadyName,
            SpineName_StillSpineName when TolmiraRandom.GetRandomInt(0, 1) == 1 => SpineName_LeisureName,
            _ => SpineName_StillSpineName,
        }, loops: false);
    }

    public void PlayVictoryAnim()
    {
        if (spine is null)
        {
            TolmiraDebug.LogError("The spine is null!");
            return;
        }
        Dress();
        Play(SpineName_VictoryName, loops: false);
    }

    void Dress()
    {
        if (UserConfig.Instance.IsHouseDone)
            SetSpineSkin(Party);
    }

    public void SetSpineSkin(string skinName)
    {
        if (spine is null)
            TolmiraDebug.LogError("The spine is null!");
        else
            spine.Skin = skinName;
    }

    /// <summary>Lets the pilot say one of his lines, never the same twice in a row.</summary>
    public void RandomSpeak()
    {
        if (sBubbleContex.Length == 0)
        {
            var action = UserConfig.Instance.HasFinished("terrace/mast") ? "landed" : "speak";
            sBubbleContex = [.. TalkConfig.Current.Lines("balloon", action).Select(static line => line.text)];
        }
        if (sBubbleContex.Length < 2)
            return;
        var next = TolmiraRandom.Next(sBubbleContex.Length - (lastBundleIndex < 0 ? 0 : 1));
        lastBundleIndex = lastBundleIndex >= 0 && next >= lastBundleIndex ? next + 1 : next;
        HomeUI.Current?.neighbourUI.SetDialog(sBubbleContex[lastBundleIndex], Object, speakPoint);
    }

    public void HideSpeak() => HomeUI.Current?.neighbourUI.HideDialog(Object);
}
