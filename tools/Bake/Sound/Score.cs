namespace Tolmira.Bake;

/// <summary>
/// Music written in bars. <c>[music]</c> holds the tempo and the order of the sections, <c>[parts]</c> who plays, every other
/// <c>[section]</c> a row of chords and a row for each part. A bar is shared evenly by what stands in it:
/// a note (<c>E5</c>, <c>C4+E4</c>), a tone of the running chord counted upwards from the part's lowest note (<c>1</c>, <c>135</c>),
/// its root, fifth or upper root (<c>r f o</c>), a beat (<c>x</c>), <c>-</c> holds on, <c>.</c> rests; <c>!</c> behind it is louder, <c>~</c> softer.
/// Short rows are repeated to the section's end, and <c>like=A</c> takes all rows from A that aren't written anew.
/// </summary>
sealed class Score
{
    const float LongestRing = 6;                // seconds that a low string may sound into the next section
    const float BarLineFade = 0.005f;           // seconds, for music without a tail: it ends on the bar line where other music takes over

    readonly record struct Part(RecipeLine Line, string Instrument, float From, float Level, float Pan, float Strum, float Length);

    readonly Dictionary<string, Part> parts = [];
    readonly Dictionary<string, Dictionary<string, (RecipeLine Line, string[][] Bars)>> sections = [];
    readonly float tempo, swing, room, roomTime, loud, tail;
    readonly int beats;
    readonly bool loops;
    readonly string[] order;

    public Score(List<Recipe> recipes)
    {
        var head = recipes[0].Head;
        tempo = head.Number("tempo", 100);
        beats = (int)head.Number("beats", 4);
        swing = head.Number("swing");
        room = head.Number("room", 0.2f);
        roomTime = head.Number("room-time", 1.2f);
        loud = head.Number("loud");
        tail = head.Number("tail", 3);
        loops = head.Text("loops") == "yes";
        order = (head.Text("order") ?? throw head.Fault("[music] needs the order of its sections: order=A,B,A.")).Split(',');
        head.End();
        foreach (var recipe in recipes.Skip(1))
            if (recipe.Name == "parts") recipe.Lines.ForEach(AddPart);
            else AddSection(recipe);
        if (order.FirstOrDefault(o => !sections.ContainsKey(o)) is { } missing) throw head.Fault($"there is no section \"{missing}\".");
    }

    void AddPart(RecipeLine line)
    {
        if (line.Words is not [var name, var instrument]) throw line.Fault("a part has a name and an instrument.");
        parts[name] = new(line, instrument, line.Pitch(line.Text("from") ?? "C4"), line.Number("level", 1), line.Number("pan"), line.Number("strum"), line.Number("length", 0.95f));
        line.End();
    }

    void AddSection(Recipe recipe)
    {
        var like = recipe.Head.Text("like");
        recipe.Head.End();
        var rows = like == null ? [] : sections.TryGetValue(like, out var other) ? new Dictionary<string, (RecipeLine, string[][])>(other) : throw recipe.Head.Fault($"there is no section \"{like}\" above this one.");
        var row = "";
        foreach (var line in recipe.Lines)
        {
            string[][] bars = [.. string.Join(' ', line.Words.SkipWhile(w => w != "|")).Split('|', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries).Select(b => b.Split(' '))];
            if (line.Words[0] == "|") { rows[row] = (line, [.. rows[row].Item2, .. bars]); continue; }      // goes on from the line above
            row = line.Words[0];
            if (row != "chords" && !parts.ContainsKey(row)) throw line.Fault($"there is no part \"{row}\".");
            rows[row] = (line, bars);
        }
        sections[recipe.Name] = rows;
    }

    public IEnumerable<string> Parts => parts.Keys;

    /// <summary>
    /// Plays all parts, or one alone for judging the mix. Sections are played side by side, each by a band of its own, and then joined.
    /// </summary>
    public Sound Play(IReadOnlyDictionary<string, Instrument> instruments, string? only = null)
    {
        var played = SourceFaults.Gather(order, (name, i) =>
        {
            var sound = new Sound(SecondsAt(BarsOf(name) * beats) + LongestRing);
            var band = new Band(instruments);
            var dice = new Dice((uint)i);
            foreach (var (part, (line, row)) in sections[name])
                if (part != "chords" && row.Length > 0 && (only ?? part) == part) PlayRow(sound, band, parts[part], line, row, sections[name], BarsOf(name), ref dice);
            return sound;
        });
        var whole = new Sound(SecondsAt(order.Sum(BarsOf) * beats) + (loops ? 0 : tail));
        for (var (i, first) = (0, 0); i < order.Length; first += BarsOf(order[i++]))
        {
            whole.Add(played[i], SecondsAt(first * beats), loops);
            played[i] = null!;                  // minutes of sound are large
        }
        whole.AddRoom(room, roomTime, loops);
        if (!loops && tail > 0) whole.TrimEnd(Math.Min(tail, 0.5f));
        else if (!loops) whole.FadeEnd(BarLineFade);
        if (only != null) return whole;
        Loudness.Bring(whole, Loudness.Music + loud, music: true);
        if (!loops) Lift(whole);
        return whole;
    }

    /// <summary>Makes the first second stronger for music that is heard once: the game lets all music rise from silence there.</summary>
    static void Lift(Sound sound)
    {
        const float Most = 4;
        for (var i = 0; i < Math.Min(Sound.Rate, sound.Left.Length); i++)
        {
            var by = Math.Min(Most, (float)Sound.Rate / (i + 1));
            sound.Left[i] *= by;
            sound.Right[i] *= by;
        }
        Loudness.Limit(sound);
    }

    int BarsOf(string section) => sections[section].Values.Max(r => r.Bars.Length);

    void PlayRow(Sound sound, Band band, Part part, RecipeLine line, string[][] row, Dictionary<string, (RecipeLine Line, string[][] Bars)> section, int count, ref Dice dice)
    {
        // All steps of the row in a line, so that a note can be held over the bar.
        var steps = Enumerable.Range(0, count).SelectMany(bar => row[bar % row.Length].Select((text, i) => (Text: text, Bar: bar, Share: (float)i / row[bar % row.Length].Length))).ToArray();
        for (var i = 0; i < steps.Length; i++)
        {
            var (text, bar, share) = steps[i];
            if (text is "." or "-") continue;
            var next = i + 1;
            while (next < steps.Length && steps[next].Text == "-") next++;
            var beat = (bar + share) * beats;
            var end = next < steps.Length ? (steps[next].Bar + steps[next].Share) * beats : count * beats;

            // People stress the first beat a little, and no two notes are quite alike.
            var strength = (text[^1] == '!' ? 1.35f : text[^1] == '~' ? 0.6f : 1) * (share == 0 ? 1.08f : beat % 1 == 0 ? 1 : 0.9f) * (1 + 0.07f * dice.Next());
            var late = 0.004f * (1 + dice.Next());
            foreach (var (from, to, tones) in Hold(text.TrimEnd('!', '~'), part, line, section.TryGetValue("chords", out var chords) ? chords : (line, [["C"]]), beat, end))
                for (var t = 0; t < tones.Count; t++)
                    band.Play(sound, part.Line, part.Instrument, tones[t], tones[t], (SecondsAt(to) - SecondsAt(from)) * part.Length, SecondsAt(from) + late + t * part.Strum, part.Level, strength, part.Pan);
        }
    }

    /// <summary>Splits a held note where the chord changes: tones of the chord move on with it, and a note with its own name stays.</summary>
    IEnumerable<(float From, float To, List<float> Tones)> Hold(string text, Part part, RecipeLine line, (RecipeLine Line, string[][] Bars) chords, float from, float end)
    {
        const float Hair = 0.001f;              // of a beat
        var tones = TonesAt(from, out var change);
        while (change < end - Hair)
        {
            var at = change;
            if (TonesAt(at, out change) is var next && next.SequenceEqual(tones)) continue;
            yield return (from, at, tones);
            (from, tones) = (at, next);
        }
        yield return (from, end, tones);

        List<float> TonesAt(float beat, out float nextChord)
        {
            var bar = (int)((beat + Hair) / beats);
            var names = chords.Bars[bar % chords.Bars.Length];
            var i = (int)((beat + Hair - bar * beats) / beats * names.Length);
            nextChord = (bar + (i + 1f) / names.Length) * beats;
            return Tones(text, part.From, Chord(names[i], chords.Line), line);
        }
    }

    /// <summary>When a beat is heard, in seconds; with swing the second half of each comes late.</summary>
    float SecondsAt(float beat)
    {
        float whole = MathF.Floor(beat), part = beat - whole;
        var late = part < 0.5f ? part * (1 + 2 * swing) : 0.5f + swing + (part - 0.5f) * (1 - 2 * swing);
        return (whole + late) * 60 / tempo;
    }

    static List<float> Tones(string text, float from, (int Root, int[] Steps) chord, RecipeLine line)
    {
        if (text == "x") return [from];
        if (text.Split('+').Select(Notes.Hertz).ToArray() is var notes && notes.All(n => n != null)) return [.. notes.Select(n => n!.Value)];
        var lowest = (int)MathF.Round(69 + 12 * MathF.Log2(from / 440));
        var (root, steps) = chord;
        var tones = new List<float>();
        foreach (var sign in text)
            tones.Add(Notes.Hertz(sign switch
            {
                'r' => Above(root),
                'f' => Above(root + (steps.Contains(6) && !steps.Contains(7) ? 6 : 7)),
                'o' => Above(root) + 12,
                >= '1' and <= '9' => steps.Select(s => Above(root + s)).Order().ToArray() is var close
                    ? close[(sign - '1') % close.Length] + (sign - '1') / close.Length * 12 : 0,
                _ => throw line.Fault($"\"{text}\" is no note."),
            }));
        return tones;

        int Above(int key) => lowest + ((key - lowest) % 12 + 12) % 12;
    }

    static readonly Dictionary<string, int[]> kinds = new()
    {
        [""] = [0, 4, 7], ["m"] = [0, 3, 7], ["7"] = [0, 4, 7, 10], ["maj7"] = [0, 4, 7, 11], ["m7"] = [0, 3, 7, 10], ["6"] = [0, 4, 7, 9], ["m6"] = [0, 3, 7, 9],
        ["9"] = [0, 4, 7, 10, 2], ["maj9"] = [0, 4, 7, 11, 2], ["m9"] = [0, 3, 7, 10, 2], ["add9"] = [0, 4, 7, 2], ["sus4"] = [0, 5, 7], ["7sus4"] = [0, 5, 7, 10],
        ["dim"] = [0, 3, 6], ["dim7"] = [0, 3, 6, 9], ["m7b5"] = [0, 3, 6, 10], ["aug"] = [0, 4, 8],
    };

    /// <summary>A chord's root in half steps above C, and its tones in half steps above the root.</summary>
    static (int Root, int[] Steps) Chord(string name, RecipeLine line)
    {
        var letters = name.Length > 1 && name[1] is '#' or 'b' ? 2 : 1;
        if (Notes.StepOf(name.AsSpan(0, Math.Min(letters, name.Length))) is { } root && kinds.TryGetValue(name[letters..], out var steps)) return (root, steps);
        throw line.Fault($"\"{name}\" is no chord.");
    }
}
