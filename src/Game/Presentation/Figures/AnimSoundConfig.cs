namespace Tolmira;

/// <summary>For developers: says which clip belongs to a motion. The table is empty until somebody fills it.</summary>
public sealed class AnimSoundConfig
{
    static readonly StageLocal<AnimSoundConfig> instance = new(static () => new());

    /// <summary>The records that name the clips, by the motion's name; a record has the clip's name under "audioClipName".</summary>
    public readonly Dictionary<string, TolmiraJSONObject> data = [];

    public static AnimSoundConfig Instance => instance.Value;

    /// <summary>Empties the table.</summary>
    public void Init() => data.Clear();

    /// <summary>Writes the motion's name to the log and plays its clip, if it has one.</summary>
    public void PlayAnimSound(string animName)
    {
        TolmiraDebug.LogError("animName = " + animName);
        if (data.TryGetValue(animName, out var sound))
            SoundManager.Instance?.PlaySound(sound.GetString("audioClipName", ""));
    }
}
