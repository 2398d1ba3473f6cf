using System.Numerics;
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>A test page with any figure: its skins and motions, and what it feels.</summary>
static class FigureScene
{
    static readonly Vector3 beside = new(1.6f, 2, -1);

    public static readonly TestScene Figures = new("Figures", static () => Box("Figures", 0, 0).With(new SkeletonAnimationTest()))
    {
        ["The next figure"] = static scene => scene.Find<SkeletonAnimationTest>().Next(1),
        ["The one before"] = static scene => scene.Find<SkeletonAnimationTest>().Next(-1),
        ["ClearTracks"] = static scene => scene.Find<SkeletonAnimationTest>().Figure.Clear(),
        ["SetEmptyAnimations"] = static scene => scene.Find<SkeletonAnimationTest>().Figure.FadeOut(1),
        ["SetToSetupPose"] = static scene => scene.Find<SkeletonAnimationTest>().Figure.Rest(),
        ["Its first motion rings"] = static scene =>
        {
            var figure = scene.Find<SkeletonAnimationTest>().Figure;
            if (figure.Data?.Motions is not [var first, ..]) return;
            figure.Object.Add(new AnimStateCheck { motion = first.Name, sfxTime = 0.2f, sfxName = "Target_Complete" });
            figure.Play(first.Name);
        },
        ["The table of sounds has a clip for it"] = static _ =>
        {
            AnimSoundConfig.Instance.Init();
            AnimSoundConfig.Instance.data["still"] = TreeView.Tree(("audioClipName", "Target_Complete"));
            AnimSoundConfig.Instance.PlayAnimSound("still");
        },
        ["Three tables nod, one after the other"] = static scene => Parade(scene, null, needAutoHide: false),
        ["… or come out of nowhere"] = static scene => Parade(scene, "strike_1_7", needAutoHide: true),
        ["It is happy"] = static scene => Feel(scene, FloatEmojiType.Happy),
        ["It is angry"] = static scene => Feel(scene, FloatEmojiType.Angry),
        ["It sleeps"] = static scene => Feel(scene, FloatEmojiType.Sleeping),
        ["Soon it is surprised"] = static scene => Feel(scene, FloatEmojiType.Surprise, delay: 0.5f),
        ["Its mood is hidden"] = static scene => Mood(scene)?.PauseOrResume(true),
        ["… and back"] = static scene => Mood(scene)?.PauseOrResume(false),
    };

    static void Parade(TestScene scene, string? motion, bool needAutoHide)
    {
        var parade = new SpineAnimOneByOne { animName = "click", delay = 0.2f, deltaTime = 0.3f };
        var row = Box("Parade", 0, 0).With(parade).At(0, -330);
        for (var at = -1; at <= 1; at++)
        {
            var table = AssetUtility.CreateTargetSpine(TargetTypeElement.Table);
            row.Add(table);
            table.LocalPosition = new(at * 150, 0, 0);
        }
        scene.Page.Add(row);
        parade.PlayAnim(motion, needAutoHide, null);
        ObjectPool.PoolDestroy(row, parade.GetDuration(calculateDelay: true) + 1);
    }

    static FloatingEmoji? Mood(TestScene scene) => scene.Page.GetBelow<FloatingEmoji>(inactive: true);

    static void Feel(TestScene scene, FloatEmojiType type, float delay = 0)
    {
        Mood(scene)?.Hide();
        if (AssetUtility.InstantiatePrefab(Moods.Template) is not { } made) return;
        var mood = made.Get<FloatingEmoji>()!;
        scene.Page.Add(made);
        made.LocalScale = new(110, 110, 1);
        mood._followedTrans = scene.Find<SkeletonAnimationTest>().Figure.Object;
        mood.Show(type, 5, beside, delay, loop: true);
    }
}
