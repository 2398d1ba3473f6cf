using static Tolmira.Kit;

namespace Tolmira;

/// <summary>A test page with every clip by its name, and the music louder and softer.</summary>
static class SoundScene
{
    const float Height = 900, Row = 46, Width = 440;

    static SoundManager? Manager => SoundManager.Instance;

    public static readonly TestScene Sounds = new("Sounds", static () => Box("Sounds", 0, 0,
        Clips("Everywhere", SoundManager.CommonClips).At(-470, 0),
        Clips("At home", SoundManager.HomeClips).At(0, 0),
        Clips("In levels", SoundManager.LevelClips).At(470, 0)))
    {
        ["A rainbow bomb takes any colour"] = static _ => Manager?.ColorBombExplode(),
        ["The neighbours' tune"] = static _ => Manager?.PlaySocialBGM(),
        ["Half as loud"] = static _ => Manager?.SetBGVol(Manager.GetBGVol() / 2),
        ["As loud as it was"] = static _ => Manager?.SetBGVol(1),
        ["It fades away"] = static _ => Manager?.StopBGMusic(),
        ["The tune of the house"] = static _ => Manager?.PlayHomeBGM(),
    };

    static SceneObject Clips(string name, IReadOnlyList<string> clips) => TestScenes.Rolling(Width, Height, Row,
        [Words(name, 30), .. clips.Select(static clip => TestScenes.Plain(clip, Width - 8, Row - 6, () => Manager?.PlaySound(Assets.Clip(clip), 0, 1)))]);
}
