using static Tolmira.Kit;

namespace Tolmira;

/// <summary>What the game's library can do, and the game doesn't ask of it yet.</summary>
static class LibraryScene
{
    const float Neighbour = 45;                 // pixels in a unit of the figure
    const string Words = "1\n00:00:00,000-->00:00:01,500\nOne,\n\n2\n00:00:01,500-->00:00:03,000\ntwo,\n\n3\n00:00:03,000-->00:00:06,000\nthree!";

    public static readonly TestScene Library = new("Library", static () => Box("Library", 1400, 900,
        Report.Layout(1200, 420).At(Top, 0, -210),
        Box("Figure", 0, 0, new SceneObject("Scale") { LocalScale = new(Neighbour, Neighbour, 1) }
            .With(AssetUtility.CreateCharacterSkeletonGraphic("C2")!)).At(-400, -440),
        Box("Sparkles", 0, 0).At(450, -300),
        Card("Card", 320, 90, Kit.Words("Much too long for its card", 40)).At(200, -380),
        Kit.Words("", 50).Take(out Text said).At(100, -200)).With(new SubtitlePlayer { text = said, Subtitle = Words }))
    {
        ["Numbers and times as players read them"] = static scene => Say(scene,
            $"999: {StringUtil.FormatNum(999, 3)}   1000: {StringUtil.FormatNum(1000, 3)}   1234567: {StringUtil.FormatNum(1234567, 7)}",
            $"59 seconds: {StringUtil.FormatTime(59)}   an hour more: {StringUtil.FormatTime(3659)}",
            StringUtil.FormatString("Cut to twenty letters, dots included", 20),
            $"7, held between 5 and 2: {MathUtil.Between(5, 2, 7)}, {TolmiraMathHelper.Clamp(7, 2, 5)}, {TolmiraMathHelper.Clamp(7f, 2, 5)}",
            $"Half as far again as from 2 to 5: {TolmiraMathHelper.Lerp(2f, 5, 1.5f)}, whole {TolmiraMathHelper.Lerp(2, 5, 1.5f)}; "
            + $"as a place {MathUtil.Lerp(new(2), new(5), 1.5f)}"),
        ["The day on this clock"] = static scene => Say(scene,
            $"From {TimeUtil.GetDayStart(Clock.Local):g} to {TimeUtil.GetDayEnd(Clock.Local):g}, its last second now: {TimeUtil.IsDayEnd(Clock.Local)}",
            $"In Greenwich {TimeUtil.FromUTCTimestamp(TimeUtil.GetUTCTimestamp()):t}, here {TimeUtil.GetLocalTimeZoneSeconds()} seconds ahead"),
        ["Five cards are shuffled and dealt to two"] = static scene =>
        {
            int[] cards = [1, 2, 3, 4, 5];
            DataUtil.ShuffleArray(cards, 0, int.MaxValue);
            MiscUtils.SplitListByTow([.. cards], out var front, out var back);
            Say(
                scene,
                $"{MiscUtils.GetArrayString(cards)}: {MiscUtils.GetArrayString([.. front])} and {MiscUtils.GetArrayString([.. back])}. "
                + $"Below the times asked: {TolmiraExtension.GetRandomInt()}");
        },
        ["Escaped letters"] = static scene => Say(scene, @"\U00000054ea is " + MiscUtils.DecodeUTF16(@"\U00000054ea")),
        ["Files: saved, renamed, copied, compared"] = Files,
        ["Bells, each by its number, and chords"] = static scene =>
        {
            Chords(scene);
            Bells(scene);
        },
        ["A neighbour comes in"] = static scene =>
        {
            scene.Page.InitSpineAnim("C2_happy", "s_show", loop: false);
            scene.Page.SetSortingLayer("AboveGrid");
            var (seconds, room) = (MiscUtils.SpineAnimationTime(scene.Find<Figure>(), "s_show"), MiscUtils.ScreenResolution);
            Say(scene, $"In {seconds} seconds, on the layer \"{scene.Page.GetSortingLayer()}\" of a picture of {room.X} by {room.Y}");
        },
        ["Sparkles"] = static scene =>
        {
            var holder = TransformUtil.FindSubChild(scene.Page, "Sparkles")!;
            if (MiscUtils.CreateParticle(holder, "Effects/Particle/progressUI/progress_flying_hua") is not { } sparkles)
                return;
            sparkles.LocalScale = new(100, 100, 1);
            sparkles.Add(new ParticleDestroyer());
            sparkles.PlayParticle();
        },
        ["… die away, and are gone a second later"] = static scene => TransformUtil.FindSubChild(scene.Page, "Sparkles")!.StopParticle(),
        ["Coloured lines in the log"] = static _ =>
        {
            TolmiraDebug.Log(Leaf, "As it should be,");
            TolmiraDebug.LogWarningFormat(Berry, "but for {0} thing", 1);
        },
        ["Subtitles begin"] = static scene => scene.Find<SubtitlePlayer>().Play(),
        ["… stop"] = static scene => scene.Find<SubtitlePlayer>().Pause(),
        ["… and catch up"] = static scene => scene.Find<SubtitlePlayer>().UnPause(),
        ["A text without room vanishes"] = static _ => CheckLangConfig.Toggle(),
        ["A fault is shown, as any exception is"] = static _ =>
            (ErrorBox.Current ?? SceneObject.Build(ErrorBox.Layout).Get<ErrorBox>()!).Show("Made up: nothing is broken.\n" + Environment.StackTrace),
    };

    /// <summary>Tries out all that is done to files, in a folder that is gone afterwards.</summary>
    static void Files(TestScene scene)
    {
        var folder = Directory.CreateTempSubdirectory("tolmira").FullName;
        var (note, shop) = (Path.Combine(folder, "note"), Path.Combine(folder, "shop"));
        var (originals, copies) = (Path.Combine(folder, "originals"), Path.Combine(folder, "copies"));
        var renamed = Path.Combine(originals, "tea");
        Directory.CreateDirectory(originals);
        FileUtil.WriteObject(note, "Shopping list");
        FileUtil.SafeWriteAllText(shop, "Mrs\u00A0Plumley's corner shop");
        FileUtil.SafeBinaryFormatterWrite(Path.Combine(originals, "list"), new List<string> { "tea", "milk", "sugar" });
        FileUtil.RenameFile(Path.Combine(originals, "list"), "tea");
        FileUtil.CopyDirectory(originals, copies, "*", skipMetaFile: true, sync: true);
        var size = FileUtil.SizeSuffix(FileUtil.SafeReadAllBytes(renamed)?.Length ?? 0, 0);
        Say(scene,
            $"{FileUtil.SafeBinartFormatterReadText(note)}: {string.Join(", ", FileUtil.SafeBinartFormatterReadList<string>(renamed))}, at {FileUtil.SafeReadAllText(shop)}; "
            + $"{size}, {TolmiraSecurity.Md5File(renamed)}",
            $"The copy is the same: {FileUtil.FileEquals(renamed, Path.Combine(copies, "tea"))}. Its address: {AssetManager.GetFileURL(renamed)}");
        Directory.Delete(folder, recursive: true);
    }

    static void Bells(TestScene scene)
    {
        Action<string>[] bells = [sound => Say(scene, "First bell: " + sound), sound => Say(scene, "Second bell: " + sound)];
        for (var i = 0; i < bells.Length; i++)
            ModelBinder<string, string>.Bind(i, bells[i]);
        ModelBinder<string, string>.Invoke(1, "ding");
        ModelBinder<string, string>.Invoke(0, "dong");
        for (var i = 0; i < bells.Length; i++)
            ModelBinder<string, string>.Unbind(i, bells[i]);
    }

    static void Chords(TestScene scene)
    {
        const string bell = "Bell";
        Action none = () => Say(scene, "Nothing but a stroke");
        Action<string> one = note => Say(scene, note);
        Action<string, string> two = (low, high) => Say(scene, $"{low}, {high}");
        Action<string, string, string> three = (low, middle, high) => Say(scene, $"{low}, {middle}, {high}");
        Action<string, string, string, string> four = (low, middle, high, highest) => Say(scene, $"{low}, {middle}, {high}, {highest}");

        EventManager.RegisterEvent(bell, two);
        EventManager.ExecuteEvent(bell, "do", "mi");
        EventManager.UnregisterEvent(bell, two);
        EventManager.RegisterEvent(bell, three);
        EventManager.ExecuteEvent(bell, "do", "mi", "sol");
        EventManager.UnregisterEvent(bell, three);
        EventManager.RegisterEvent(bell, four);
        EventManager.ExecuteEvent(bell, "do", "mi", "sol", "do");
        EventManager.UnregisterEvent(bell, four);

        EventManager.RegisterEvent(scene, bell, one);
        EventManager.ExecuteEvent<string>(scene, bell, "re");
        EventManager.UnregisterEvent(scene, bell, one);
        EventManager.RegisterEvent(scene, bell, two);
        EventManager.ExecuteEvent(scene, bell, "re", "fa");
        EventManager.UnregisterEvent(scene, bell, two);
        EventManager.RegisterEvent(scene, bell, three);
        EventManager.ExecuteEvent(scene, bell, "re", "fa", "la");
        EventManager.UnregisterEvent(scene, bell, three);
        EventManager.RegisterEvent(scene, bell, four);
        EventManager.ExecuteEvent(scene, bell, "re", "fa", "la", "re");
        EventManager.UnregisterEvent(scene, bell, four);

        ModelBinder<string>.Bind(bell, none);
        ModelBinder<string>.Invoke(bell);
        ModelBinder<string>.Unbind(bell, none);
        ModelBinder<string, string, string>.Bind(bell, two);
        ModelBinder<string, string, string>.Invoke(bell, "mi", "sol");
        ModelBinder<string, string, string>.Unbind(bell, two);
        ModelBinder<string, string, string, string>.Bind(bell, three);
        ModelBinder<string, string, string, string>.Invoke(bell, "mi", "sol", "ti");
        ModelBinder<string, string, string, string>.Unbind(bell, three);
        ModelBinder<string, string, string, string, string>.Bind(bell, four);
        ModelBinder<string, string, string, string, string>.Invoke(bell, "mi", "sol", "ti", "mi");
        ModelBinder<string, string, string, string, string>.Unbind(bell, four);
    }

    static void Say(TestScene scene, params string[] lines) => Array.ForEach(lines, scene.Find<Report>().Say);
}
