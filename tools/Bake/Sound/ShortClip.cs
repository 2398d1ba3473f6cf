namespace Tolmira.Bake;

/// <summary>
/// A clip of a few lines, each <c>SECONDS INSTRUMENT NOTES</c> with how they are played. Written so, because "a little higher,
/// a little later" is changed far more often than how a bar of wood rings.
/// </summary>
static class ShortClip
{
    const float Longest = 12;

    public static Sound Play(Recipe recipe, Band band, float loud, bool music)
    {
        var loop = recipe.Head.Number("loop");
        var room = recipe.Head.Number("room", 0.12f);
        recipe.Head.End();

        var sound = new Sound(loop > 0 ? loop : Longest);
        var dice = new Dice((uint)recipe.Name.Sum(c => c * 31));
        foreach (var line in recipe.Lines)
        {
            if (line.Words.Count < 3) throw line.Fault("a line needs a time, an instrument and a note.");
            float at = line.Parse(line.Words[0]), level = line.Number("level", 1), seconds = line.Number("long", 0.2f), pan = line.Number("pan");
            float each = line.Number("each"), times = line.Number("times", 1), scatter = line.Number("scatter"), swell = line.Number("swell", 1);
            var notes = line.Words.Skip(2).Select(line.Pitch).ToArray();
            var glide = line.Text("to") is { } to ? line.Pitch(to) / notes[0] : 1;
            line.End();
            var count = (int)times * notes.Length;
            for (var i = 0; i < count; i++)
            {
                var (hertz, late, strength, side) = (notes[i % notes.Length], i * each, 1f, pan);
                if (scatter > 0)                    // like crumbs: any time, any height, any strength, any side
                    (hertz, late, strength, side) = (hertz * MathF.Pow(2, dice.Next() / 8), (dice.Next() + 1) / 2 * scatter, 0.7f + 0.3f * dice.Next(), dice.Next() * 0.7f);
                var through = scatter > 0 ? late / scatter : (float)i / Math.Max(1, count - 1);
                band.Play(sound, line, line.Words[1], hertz, hertz * glide, seconds, at + late, level, strength * MathF.Pow(swell, through), side, loop > 0);
            }
        }
        sound.AddRoom(room, 0.9f, loop > 0);
        if (loop == 0) sound.TrimEnd(0.02f);
        Loudness.Bring(sound, (music ? Loudness.Music : Loudness.Effect) + loud, music);
        return sound;
    }
}
