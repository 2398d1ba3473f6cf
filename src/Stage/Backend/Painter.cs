using Raylib_cs;

namespace Tolmira.Stage;

/// <summary>
/// Sends what the brush has drawn to the graphics card: one buffer of corners a frame, one call for each batch.
/// All colours are multiplied by their alpha, so a single way of mixing serves everything.
/// </summary>
sealed unsafe class Painter : IDisposable
{
    const int MostQuads = ushort.MaxValue / 4;      // that 16-bit indices can name in one buffer
    const int Corner = 20;                          // bytes of a Vertex

    const int BandsAtOnce = 2;                      // bands of an unpacked sheet that are sent ahead to the card with each picture

    // Hundredths of a mipmap level: pictures are baked denser than they are shown, and would look soft without this.
    const int Sharper = -50;
    const int Squeezed = 4;                         // how much more a picture may be squeezed one way than the other before it blurs

    // Without a graphics card only the simplest shader is fast: a texel times a colour, nothing more. Without "noperspective" the driver would pack
    // the colour together with the place on the sheet, and take one for the other.
    const string vertexShader = """
        #version 330
        in vec2 vertexPosition; in vec2 vertexTexCoord; in vec4 vertexColor;
        uniform vec2 picture; uniform float up;
        out vec2 uv; noperspective out vec4 ink;
        void main() { uv = vertexTexCoord; ink = vertexColor; gl_Position = vec4((vertexPosition / picture * 2.0 - 1.0) * vec2(1.0, up), 0.0, 1.0); }
        """;
    const string fragmentShader = """
        #version 330
        in vec2 uv; noperspective in vec4 ink;
        uniform sampler2D texture0;
        out vec4 color;
        void main() { color = texture(texture0, uv) * ink; }
        """;

    // Draws in grey what can't be pressed now: somewhat brighter than in colour, and warm like everything in the game.
    const string greyShader = """
        #version 330
        in vec2 uv; noperspective in vec4 ink;
        uniform sampler2D texture0;
        out vec4 color;
        void main() {
            vec4 seen = texture(texture0, uv) * ink;
            float cover = seen.a > 0.0 ? seen.a : 1.0;
            float bright = min(dot(seen.rgb, vec3(0.3, 0.59, 0.11)) / cover, 1.0);
            float grey = 1.0 - pow(1.0 - bright, 1.6);
            color = vec4(mix(vec3(1.0, 0.89, 0.77), vec3(1.0), grey * grey) * grey * cover, seen.a);
        }
        """;

    readonly record struct Program(uint Shader, int PictureAt, int UpAt);

    readonly int quadsAtOnce;
    readonly uint array, corners, indices;
    readonly Program plain;
    Program grey;                                   // made when first needed
    readonly List<Sheet> sheets = [];
    Vertex[] arranged = new Vertex[4096];

    /// <param name="hasCard">False when the processor does the drawing: sheets have no mipmaps then, which would take half a second each.</param>
    public Painter(bool hasCard)
    {
        HasCard = hasCard;
        quadsAtOnce = hasCard ? MostQuads : ProcessorCanvas.QuadsAtOnce;
        plain = Load(fragmentShader);
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        corners = Rlgl.LoadVertexBuffer(null, MostQuads * 4 * Corner, true);
        Attribute("vertexPosition", 2, Rlgl.FLOAT, false, 0);
        Attribute("vertexTexCoord", 2, Rlgl.FLOAT, false, 8);
        Attribute("vertexColor", 4, Rlgl.UNSIGNED_BYTE, true, 16);
        indices = LoadIndices();
        Rlgl.DisableVertexArray();
    }

    public bool HasCard { get; }

    /// <summary>How many calls the last picture took.</summary>
    public int Calls { get; private set; }

    /// <summary>Fills the viewport with what was drawn; <paramref name="picture"/> is the size of the brush's picture.</summary>
    public void Paint(Brush brush, System.Numerics.Vector2 picture, bool upsideDown)
    {
        Calls = 0;
        ForgetDropped();
        TakeMore();
        var drawn = brush.Vertices;
        if (drawn.Length == 0) return;
        if (arranged.Length < drawn.Length) arranged = new Vertex[drawn.Length * 2];
        var batches = brush.Batches;
        batches.Arrange(drawn, arranged);

        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        var up = upsideDown ? -1f : 1f;
        Use(plain, picture, up);
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableVertexArray(array);

        int sent = 0, total = drawn.Length / 4, loaded = 0;         // quads
        var isGrey = false;
        for (var i = 0; i < batches.Count; i++)
        {
            var left = batches.QuadsOf(i);
            var sheet = batches.SheetOf(i);
            if (isGrey != sheet?.Original is not null)
            {
                isGrey = !isGrey;
                if (grey.Shader == 0) grey = Load(greyShader);
                Use(isGrey ? grey : plain, picture, up);
            }
            Rlgl.EnableTexture(sheet != null ? HandleFor(sheet.Original ?? sheet, arranged.AsSpan(sent * 4, left * 4)) : Rlgl.GetTextureIdDefault());
            while (left > 0)
            {
                if (sent == loaded) loaded += Send(sent, Math.Min(MostQuads, total - sent));
                var now = Math.Min(Math.Min(left, loaded - sent), quadsAtOnce);
                Rlgl.DrawVertexArrayElements((sent - firstSent) * 6, now * 6, null);
                Calls++;
                sent += now;
                left -= now;
            }
        }
        Rlgl.DisableVertexArray();
        Rlgl.DisableTexture();
        Rlgl.DisableShader();
    }

    static void Use(Program program, System.Numerics.Vector2 picture, float up)
    {
        Rlgl.EnableShader(program.Shader);
        Rlgl.SetUniform(program.PictureAt, &picture, (int)ShaderUniformDataType.Vec2, 1);
        Rlgl.SetUniform(program.UpAt, &up, (int)ShaderUniformDataType.Float, 1);
    }

    int firstSent;                                  // quad at the start of the buffer

    int Send(int first, int quads)
    {
        firstSent = first;
        fixed (Vertex* from = &arranged[first * 4]) Rlgl.UpdateVertexBuffer(corners, from, quads * 4 * Corner, 0);
        return quads;
    }

    /// <summary>Makes room on the card for a sheet that will soon be drawn from.</summary>
    public void Expect(Sheet sheet)
    {
        if (sheet.Handle != 0) return;
        sheet.Handle = HasCard
            ? Rlgl.LoadTexture(null, sheet.Width, sheet.Height, PixelFormat.UncompressedR8G8B8A8, 1)
            : ProcessorCanvas.LoadTexture(sheet.Width, sheet.Height);
        Rlgl.TextureParameters(sheet.Handle, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(sheet.Handle, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(sheet.Handle, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(sheet.Handle, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
        sheets.Add(sheet);
    }

    uint HandleFor(Sheet sheet, ReadOnlySpan<Vertex> quads)
    {
        Expect(sheet);
        if (!sheet.Complete)
            for (var i = 0; i < quads.Length; i += 4)
            {
                float a = quads[i].Uv.Y, b = quads[i + 1].Uv.Y, c = quads[i + 2].Uv.Y, d = quads[i + 3].Uv.Y;
                sheet.Take(Math.Min(Math.Min(a, b), Math.Min(c, d)), Math.Max(Math.Max(a, b), Math.Max(c, d)), take);
            }
        return sheet.Handle;
    }

    // Sends a little more of the unpacked sheets to the card with every picture.
    void TakeMore()
    {
        foreach (var sheet in sheets)
        {
            if (sheet.Complete || !sheet.IsRead) continue;
            for (var i = 0; i < BandsAtOnce && !sheet.Complete; i++) sheet.TakeNext(take);
            if (!sheet.Complete || !HasCard) return;
            int mipmaps;
            Rlgl.GenTextureMipmaps(sheet.Handle, sheet.Width, sheet.Height, PixelFormat.UncompressedR8G8B8A8, &mipmaps);
            Rlgl.TextureParameters(sheet.Handle, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_MIP_LINEAR);
            Rlgl.TextureParameters(sheet.Handle, Rlgl.TEXTURE_MIPMAP_BIAS_RATIO, Sharper);
            Rlgl.TextureParameters(sheet.Handle, Rlgl.TEXTURE_FILTER_ANISOTROPIC, Squeezed);
            return;
        }
    }

    static readonly Take take = static (sheet, row, rows, pixels) =>
    {
        fixed (byte* from = pixels) Rlgl.UpdateTexture(sheet.Handle, 0, row, sheet.Width, rows, PixelFormat.UncompressedR8G8B8A8, from);
    };

    void ForgetDropped()
    {
        for (var i = sheets.Count - 1; i >= 0; i--)
        {
            if (!sheets[i].Dropped) continue;
            Forget(sheets[i]);
            sheets.RemoveAt(i);
        }
    }

    static void Forget(Sheet sheet)
    {
        Rlgl.UnloadTexture(sheet.Handle);
        sheet.BeginAnew();
    }

    void Attribute(string name, int size, int type, bool normalized, int offset)
    {
        var at = (uint)Find(plain.Shader, name, Rlgl.GetLocationAttrib);
        Rlgl.SetVertexAttribute(at, size, type, normalized, Corner, offset);
        Rlgl.EnableVertexAttribute(at);
    }

    static uint LoadIndices()
    {
        var all = new ushort[MostQuads * 6];
        ReadOnlySpan<ushort> quad = [0, 1, 2, 0, 2, 3];
        for (var i = 0; i < all.Length; i++) all[i] = (ushort)(i / 6 * 4 + quad[i % 6]);
        fixed (ushort* from = all) return Rlgl.LoadVertexBufferElement(from, all.Length * sizeof(ushort), false);
    }

    // The library gives a corner's values the same places in every shader, so all of them read the same buffer.
    static Program Load(string fragment)
    {
        using Utf8Buffer vertexCode = new(vertexShader), fragmentCode = new(fragment);
        var shader = Rlgl.LoadShaderCode(vertexCode.AsPointer(), fragmentCode.AsPointer());
        return new(shader, Find(shader, "picture", Rlgl.GetLocationUniform), Find(shader, "up", Rlgl.GetLocationUniform));
    }

    static int Find(uint shader, string name, Locate locate)
    {
        using var text = new Utf8Buffer(name);
        return locate(shader, text.AsPointer());
    }

    delegate int Locate(uint shader, sbyte* name);

    public void Dispose()
    {
        foreach (var sheet in sheets) Forget(sheet);
        Rlgl.UnloadVertexArray(array);
        Rlgl.UnloadVertexBuffer(corners);
        Rlgl.UnloadVertexBuffer(indices);
        Rlgl.UnloadShaderProgram(plain.Shader);
        if (grey.Shader != 0) Rlgl.UnloadShaderProgram(grey.Shader);
    }
}
