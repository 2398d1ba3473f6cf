namespace Tolmira;

/// <summary>The short clips of a scene, found by name.</summary>
public class AudioClipsHolder : Component
{
    readonly Dictionary<string, Clip> audioPool = [];

    public IReadOnlyList<Clip?> soundList = [];

    protected override void WhenCreated()
    {
        foreach (var clip in soundList)
            if (clip is not null)
                audioPool.TryAdd(clip.Name, clip);
    }

    public Clip? TryGetAudioClip(string name) => audioPool.GetValueOrDefault(name);
}
