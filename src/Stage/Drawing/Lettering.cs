using System.Globalization;
using System.Numerics;

namespace Tolmira.Stage;

public enum Align { Left, Center, Right }

/// <summary>
/// A text set in letters: wrapped, aligned, with <c>&lt;color=#RRGGBBAA&gt;…&lt;/color&gt;</c> marks read. It is laid out anew only when
/// something about it changes. Measures are ems: the font size is 1.
/// </summary>
sealed class Lettering
{
    const string UsualFont = "letters", ColorMark = "<color=#", ColorEnd = "</color>";
    const float SpareWidth = 0.001f;
    const char Tie = '\u00A0';                      // a space that keeps its neighbours on one line

    static readonly Color shadow = new(0.165f, 0.063f, 0.188f, 0.3f);

    struct Placed { public BakedLetter Letter; public Vector2 At; public Color? Color; }

    readonly List<Color> colors = [];               // the marks that are open, the innermost last
    Placed[] letters = new Placed[16];
    int count;
    string value = "";
    Font? wantedFont, font;
    float width;
    Align align;

    public int Lines { get; private set; }

    /// <summary>The width of the widest line, in ems.</summary>
    public float Width { get; private set; }

    /// <summary>The width and height of the text in ems, from the head of the first line's capitals to the foot of the last line.</summary>
    public Vector2 Extent => font == null || Lines == 0 ? default : new(Width, (Lines - 1) * font.Letters.LineHeight + font.Letters.CapHeight);

    /// <summary>
    /// Sets the text in even lines of at most that width, as a block whose middle is where the text is drawn. Without a width, lines that are aligned
    /// to the left begin there, and those to the right end there.
    /// </summary>
    public void Set(string value, Font? font, float width = float.PositiveInfinity, Align align = Align.Center)
    {
        if (value == this.value && font == wantedFont && width == this.width && align == this.align && this.font != null) return;
        this.value = value;
        this.width = width;
        this.align = align;
        wantedFont = font;
        this.font = font ?? Assets.Font(UsualFont);
        if (this.font == null) (count, Lines, Width) = (0, 0, 0);
        else LayOut(this.font.Letters);
    }

    /// <summary>Draws the text, one layer of all letters before the next, so that no letter darkens its neighbour.</summary>
    public void Draw(Brush brush, in Matrix3x2 place, float size, Color color, Color? outline, ICornerColors? corners = null)
    {
        if (font == null || count == 0) return;
        var ems = Matrix3x2.CreateScale(size) * place;
        var pixels = brush.Density * MathF.Sqrt(MathF.Abs(ems.GetDeterminant()));
        var sharp = font.Letters.SizeFor(pixels);
        if (outline is { } around)
        {
            Draw(brush, ems, sharp, LetterLayer.Shadow, shadow with { A = shadow.A * color.A });
            Draw(brush, ems, sharp, LetterLayer.Outline, around with { A = around.A * color.A });
        }
        if (corners != null) brush.Colour(corners, Faces(sharp), ems);
        Draw(brush, ems, sharp, LetterLayer.Face, color);
        if (corners != null) brush.Colour(null, default, ems);
    }

    /// <summary>What the letters cover, without outline and shadow.</summary>
    Rect Faces(int size)
    {
        Rect? all = null;
        for (var i = 0; i < count; i++)
            if (letters[i].Letter[size, LetterLayer.Face] is { Place.Width: > 0 } face)
                all = Rect.Round(all, new(letters[i].At.X + face.Left, letters[i].At.Y + face.Bottom, face.Width, face.Height));
        return all ?? default;
    }

    void Draw(Brush brush, in Matrix3x2 ems, int size, LetterLayer layer, Color color)
    {
        var sheet = font!.Sheet;
        var texel = new Vector2(1f / sheet.Width, 1f / sheet.Height);
        var ink = brush.Mix(color);
        for (var i = 0; i < count; i++)
        {
            ref readonly var placed = ref letters[i];
            var picture = placed.Letter[size, layer];
            var on = picture.Place;
            if (on.Width == 0) continue;
            var low = placed.At + new Vector2(picture.Left, picture.Bottom);
            brush.Quad(sheet, low, low + new Vector2(picture.Width, picture.Height),
                new Vector2(on.X, on.Y + on.Height) * texel, new Vector2(on.X + on.Width, on.Y) * texel, ems,
                layer == LetterLayer.Face && placed.Color is { } own ? brush.Mix(own with { A = own.A * color.A }) : ink);
        }
    }

    /// <summary>
    /// Breaks the text into lines as even as can be: as narrow as they get without a further one, so that a last word seldom stands alone.
    /// </summary>
    void LayOut(BakedFont font)
    {
        BreakLines(font, width);
        if (Lines == 1 || float.IsInfinity(width)) return;
        var lines = Lines;
        float widest;
        do
        {
            widest = Width;
            BreakLines(font, widest - 2 * SpareWidth);
        }
        while (Lines == lines && Width < widest);
        BreakLines(font, widest);
    }

    void BreakLines(BakedFont font, float room)
    {
        colors.Clear();
        count = Lines = 0;
        Width = 0;
        int lineStart = 0, wordStart = 0;           // in letters
        float pen = 0, beforeGap = 0;               // beforeGap: the line's width up to the last space
        var before = '\0';
        for (var i = 0; i < value.Length; i++)
        {
            if (value[i] == '<' && ReadMark(ref i)) continue;
            var letter = value[i] == Tie ? ' ' : value[i];
            var endsWord = value[i] == ' ';
            if (letter == '\n')
            {
                EndLine(font, lineStart, count, pen);
                lineStart = wordStart = count;
                (pen, before) = (0, '\0');
                continue;
            }
            if (!font.Letters.TryGetValue(letter, out var baked) && !font.Letters.TryGetValue('?', out baked)) continue;
            if (font.Kerning.TryGetValue((before, letter), out var closer)) pen += closer;
            if (endsWord) beforeGap = pen;
            else if (pen + baked.Advance > room + SpareWidth && wordStart > lineStart)
            {
                var shift = wordStart < count ? letters[wordStart].At.X : pen;
                EndLine(font, lineStart, wordStart, beforeGap);
                for (var moved = wordStart; moved < count; moved++) letters[moved].At.X -= shift;
                pen -= shift;
                lineStart = wordStart;
            }
            Place(baked, pen);
            pen += baked.Advance;
            if (endsWord) wordStart = count;
            before = letter;
        }
        EndLine(font, lineStart, count, pen);
        var middle = (Lines - 1) * font.LineHeight / 2 - font.CapHeight / 2;
        for (var i = 0; i < count; i++) letters[i].At.Y += middle;
    }

    void Place(BakedLetter letter, float pen)
    {
        if (count == letters.Length) Array.Resize(ref letters, count * 2);
        letters[count++] = new() { Letter = letter, At = new(pen, 0), Color = colors.Count > 0 ? colors[^1] : null };
    }

    void EndLine(BakedFont font, int from, int to, float length)
    {
        var room = float.IsInfinity(width) ? 0 : width;
        var shift = align switch { Align.Left => -room / 2, Align.Right => room / 2 - length, _ => -length / 2 };
        for (var i = from; i < to; i++) letters[i].At += new Vector2(shift, -Lines * font.LineHeight);
        Width = Math.Max(Width, length);
        Lines++;
    }

    // Moves to the end of the mark that begins here, if it is one.
    bool ReadMark(ref int at)
    {
        var rest = value.AsSpan(at);
        if (rest.StartsWith(ColorEnd))
        {
            if (colors.Count > 0) colors.RemoveAt(colors.Count - 1);
            at += ColorEnd.Length - 1;
            return true;
        }
        if (!rest.StartsWith(ColorMark)) return false;
        var digits = rest[ColorMark.Length..];
        digits = digits[..Math.Max(0, digits.IndexOf('>'))];
        if (digits.Length is not (6 or 8) || !uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var hex)) return false;
        if (digits.Length == 6) hex = hex << 8 | 0xFF;
        colors.Add(new((hex >> 24) / 255f, (hex >> 16 & 255) / 255f, (hex >> 8 & 255) / 255f, (hex & 255) / 255f));
        at += ColorMark.Length + digits.Length;
        return true;
    }
}
