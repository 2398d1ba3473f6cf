using System.Runtime.InteropServices;
using Raylib_cs;
using Tolmira.Bake;

namespace Tolmira.Tests.Bake;

public sealed class PackedSoundTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("sound-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>What packs the clips is ours, what unpacks them isn't: they have to understand each other.</summary>
    [Fact]
    public void A_packed_clip_sounds_as_it_was()
    {
        var sound = new Tolmira.Bake.Sound(12);                // long enough for the rows that are packed side by side
        for (var i = 0; i < sound.Left.Length; i++)
        {
            sound.Left[i] = 0.3f * MathF.Sin(i * 0.1f) * MathF.Exp(-i % 40000 / 9000f) + 0.1f * MathF.Sin(i * 0.033f);
            sound.Right[i] = 0.25f * MathF.Sin(i * 0.07f);
        }
        var packed = PackedSound.Pack(sound);
        Assert.Equal(12, PackedSound.SecondsOf(packed));
        Assert.InRange(packed.Length, 1, sound.Left.Length * 4 / 4.9);

        Raylib.SetTraceLogLevel(TraceLogLevel.None);
        var wave = Raylib.LoadWaveFromMemory(".qoa", packed);
        Assert.Equal((2, Tolmira.Bake.Sound.Rate), ((int)wave.Channels, (int)wave.SampleRate));
        var file = Path.Combine(folder, "heard.wav");
        Assert.True((bool)Raylib.ExportWave(wave, file));
        Raylib.UnloadWave(wave);
        var heard = MemoryMarshal.Cast<byte, short>(File.ReadAllBytes(file).AsSpan(44)).ToArray();
        Assert.Equal(sound.Left.Length * 2, heard.Length);
        double strength = 0, noise = 0;
        for (var i = 0; i < sound.Left.Length; i++)
            foreach (var (was, isNow) in new[] { (sound.Left[i], heard[2 * i]), (sound.Right[i], heard[2 * i + 1]) })
            {
                strength += was * was;
                noise += Math.Pow(was - isNow / 32767f, 2);
            }
        Assert.InRange(10 * Math.Log10(strength / noise), 35, 200);

        // Read piece by piece it is the same, from wherever it begins, over its end and back to its start.
        var packedFile = Path.Combine(folder, "Ж.qoa");
        File.WriteAllBytes(packedFile, packed);
        foreach (var start in new[] { 0, 5119, 5120, 300_000 })
        {
            using var music = new MusicFile(packedFile, (float)start / Tolmira.Bake.Sound.Rate);
            var piece = new short[heard.Length];
            music.Read(piece.AsSpan(0, 40_000), loops: true);
            music.Read(piece.AsSpan(40_000), loops: true);
            Assert.Equal([.. heard[(start * 2)..], .. heard[..(start * 2)]], piece);
        }
        using var once = new MusicFile(packedFile, 11);
        var last = new short[Tolmira.Bake.Sound.Rate * 4];
        once.Read(last, loops: false);
        Assert.Equal([.. heard[^(last.Length / 2)..], .. new short[last.Length / 2]], last);
    }

    [Fact]
    public void A_damaged_clip_is_refused()
    {
        var file = Path.Combine(folder, "damaged.qoa");
        var packed = PackedSound.Pack(new Tolmira.Bake.Sound(1));
        foreach (var damaged in new byte[][] { [], [1, 2, 3], packed[..8], packed[..2000], [.. packed[..8], .. new byte[2000]] })
        {
            File.WriteAllBytes(file, damaged);
            Assert.ThrowsAny<SystemException>(() => new MusicFile(file, 0));
        }
    }
}
