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
        var heard = MemoryMarshal.Cast<byte, short>(File.ReadAllBytes(file).AsSpan(44));
        Assert.Equal(sound.Left.Length * 2, heard.Length);
        double strength = 0, noise = 0;
        for (var i = 0; i < sound.Left.Length; i++)
            foreach (var (was, isNow) in new[] { (sound.Left[i], heard[2 * i]), (sound.Right[i], heard[2 * i + 1]) })
            {
                strength += was * was;
                noise += Math.Pow(was - isNow / 32767f, 2);
            }
        Assert.InRange(10 * Math.Log10(strength / noise), 35, 200);
    }
}
