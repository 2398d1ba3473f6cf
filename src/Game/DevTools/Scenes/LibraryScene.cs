using System.Text;
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>A test page for what the game's library can do, and the game doesn't ask of it yet.</summary>
static class LibraryScene
{
    const float Neighbour = 45;                 // pixels in a unit of the figure
    internal const string MadeUpError = "A made-up error: nothing is broken.";
    const string Words = "1\n00:00:00,000-->00:00:01,500\nOne,\n\n2\n00:00:01,500-->00:00:03,000\ntwo,\n\n3\n00:00:03,000-->00:00:06,000\nthree!";

    public static readonly TestScene Library = new("Library", static () => Box("Library", 1400, 900,
        Report.Layout(1200, 420).At(Top, 0, -210),
        Box("Figure", 0, 0, new SceneObject("Scale") { LocalScale = new(Neighbour, Neighbour, 1) }
            .With(AssetUtility.CreateCharacterSkeletonGraphic("C2")!)).At(-400, -440),
        Box("Sparkles", 0, 0).At(450, -300),
        Card("Card", 320, 90, Kit.Words(TextCheck.FormateString("Tea for <P0>")!, 40)).At(200, -380),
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
            $"{TimeUtil.GetFixUTCTimestamp(long.MaxValue, second: false) % 1000} thousandths of this second are over",
            $"In Greenwich {TimeUtil.FromUTCTimestamp(TimeUtil.GetUTCTimestamp()):t}, here {TimeUtil.GetLocalTimeZone()} whole hours ahead, "
            + $"in seconds {TimeUtil.GetLocalTimeZoneSeconds()}"),
        ["Five cards are shuffled and dealt to two"] = static scene =>
        {
            int[] cards = [1, 2, 3, 4, 5];
            DataUtil.ShuffleArray(cards, 0, int.MaxValue);
            List<int> again = [.. cards];
            DataUtil.ShuffleList(again, 0, 2);
            MiscUtils.SplitListByTow([.. cards], out var front, out var back);
            Say(
                scene,
                $"{MiscUtils.GetArrayString(cards)}: {MiscUtils.GetArrayString([.. front])} and {MiscUtils.GetArrayString([.. back])}. "
                + $"The first three once more: {MiscUtils.GetArrayString([.. again])}. "
                + $"Below the times asked: {TolmiraExtension.GetRandomInt()}");
        },
        ["Escaped letters, names and flags"] = static scene =>
        {
            var kinds = AdvertKinds.Rewarded.Add(AdvertKinds.Banner);
            Say(
                scene,
                @"\U00000054ea is " + MiscUtils.DecodeUTF16(@"\U00000054ea"),
                $"\"leftup\" is {DataUtil.GetEnum(typeof(Direction), "leftup", ignoreCase: true)}; "
                + $"letter by letter it is {DataUtil.GetEnum(typeof(Direction), "leftup", ignoreCase: false) ?? "nothing"}",
                $"{kinds} has a banner: {kinds.Has(AdvertKinds.Banner)}; is one: {kinds.Is(AdvertKinds.Banner)}");
        },
        ["Files: saved, renamed, copied, compared"] = Files,
        ["Chords and bells, one a second late"] = static scene =>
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
        ["Coloured lines in the log, no plain ones"] = static _ =>
        {
            TolmiraDebug.Log("Nobody reads this.");
            TolmiraDebug.Log(Leaf, "As it should be,");
            TolmiraDebug.LogFormat(Leaf, "in all {0} colours.", 2);
            TolmiraDebug.LogWarning(Berry, "A made-up warning,");
            TolmiraDebug.LogWarningFormat(Berry, "and {0} more.", 1);
            TolmiraDebug.LogError(Berry, MadeUpError);
            TolmiraDebug.LogErrorFormat(Berry, "{0}", MadeUpError);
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
        var (price, tip) = (Path.Combine(folder, "price"), Path.Combine(folder, "tip"));
        var (originals, copies) = (Path.Combine(folder, "originals"), Path.Combine(folder, "copies"));
        var renamed = Path.Combine(originals, "tea");
        Directory.CreateDirectory(originals);
        FileUtil.WriteObject(note, "Shopping list");
        FileUtil.SafeWriteAllText(shop, "Mrs\u00A0Plumley's corner shop");
        FileUtil.WriteAllText(price, "Two coins", Encoding.Unicode);
        FileUtil.WriteAllBytes(tip, FileUtil.StringToByteArr("one more", Encoding.Unicode));
        FileUtil.SafeBinaryFormatterWrite(Path.Combine(originals, "list"), new List<string> { "tea", "milk", "sugar" });
        FileUtil.RenameFile(Path.Combine(originals, "list"), "tea");
        FileUtil.CopyDirectory(originals, copies, "*", skipMetaFile: true, sync: true);
        var size = FileUtil.SizeSuffix(FileUtil.SafeReadAllBytes(renamed)?.Length ?? 0, 0);
        Say(scene,
            $"{FileUtil.SafeBinartFormatterReadText(note)}: {string.Join(", ", FileUtil.SafeBinartFormatterReadList<string>(renamed))}, at {FileUtil.SafeReadAllText(shop)}; "
            + $"{size}, {TolmiraSecurity.Md5File(renamed)}",
            $"The copy is the same: {FileUtil.FileEquals(renamed, Path.Combine(copies, "tea"))}. Its address: {AssetManager.GetFileURL(renamed)}",
            $"\"tea\" is there: {FileUtil.FileExistsWithDifferentCase(renamed)}; "
            + $"\"TEA\": {FileUtil.FileExistsWithDifferentCase(Path.Combine(originals, "TEA"))}",
            $"{FileUtil.ReadAllText(price, Encoding.Unicode)}, and {FileUtil.ByteArrToString(FileUtil.ReadAllBytes(tip)!, Encoding.Unicode)}");
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Rings bells with up to four notes, each called by its name and then by its number, and a last one after a second.</summary>
    static void Bells(TestScene scene)
    {
        const string name = "Bell";
        const int number = 1;
        List<string> heard = [];
        Ring<Action>(() => heard.Add("ding"), () => ModelBinder<string>.Invoke(name), () => ModelBinder<string>.Invoke(number));
        Ring<Action<string>>(
            heard.Add, () => ModelBinder<string, string>.Invoke(name, "do"), () => ModelBinder<string, string>.Invoke(number, "re"));
        Ring<Action<string, string>>(
            (low, high) => heard.Add($"{low}-{high}"),
            () => ModelBinder<string, string, string>.Invoke(name, "do", "mi"), () => ModelBinder<string, string, string>.Invoke(number, "re", "fa"));
        Ring<Action<string, string, string>>(
            (low, middle, high) => heard.Add($"{low}-{middle}-{high}"),
            () => ModelBinder<string, string, string, string>.Invoke(name, "do", "mi", "sol"),
            () => ModelBinder<string, string, string, string>.Invoke(number, "re", "fa", "la"));
        Ring<Action<string, string, string, string>>(
            (low, middle, high, highest) => heard.Add($"{low}-{middle}-{high}-{highest}"),
            () => ModelBinder<string, string, string, string, string>.Invoke(name, "do", "mi", "sol", "do"),
            () => ModelBinder<string, string, string, string, string>.Invoke(number, "re", "fa", "la", "re"));
        Say(scene, string.Join(", ", heard));

        var report = scene.Find<Report>();
        var late = new ModelPropChangedData { propKey = name, changeValue = "dong", delay = 1 };
        ModelBinder.BindProp(name, Hear);
        ModelBinder.OnPropChanged(late);

        void Hear(object? sound)
        {
            ModelBinder.UnbindProp(name, Hear);
            report.Say($"{sound}, {-late.delay:0.000} seconds too late");
        }

        static void Ring<T>(T bell, Action byName, Action byNumber) where T : Delegate
        {
            KeyedBinder<string, T>.Bind(name, bell);
            byName();
            KeyedBinder<string, T>.Unbind(name, bell);
            KeyedBinder<string, T>.Bind(number, bell);
            byNumber();
            KeyedBinder<string, T>.Unbind(number, bell);
        }
    }

    static void Chords(TestScene scene)
    {
        const string bell = "Bell";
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
    }

    static void Say(TestScene scene, params string[] lines) => Array.ForEach(lines, scene.Find<Report>().Say);
}
