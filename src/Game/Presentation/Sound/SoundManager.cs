#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace Tolmira;

public partial class SoundManager : Component
{
    public static SoundManager? Instance { get; }
    public string toyTrainForwardName { get; } = default!;
    public void PlaySound(string name, float delay, float volumeScale) { }
    public Clip? GetCatchedAudioClip(string name) => default!;
    public void OnSceneSwitched(SceneType type) { }
    public void PlayBGMusic(string name, bool loop, bool overrideMode) { }
    public void StopBGMusic() { }
    public void ResumeBGMusic() { }
    public enum CandelabraSoundType { LitFirstOrSecondCandle, LitThirdCandle, Fire }
    public enum ClockSoundType { Countdown, ExtraMoves, Match, TimeUp }
    public enum CuckooSoundType { Close, Open, Clear }
    public enum DoorAndKeySoundType { ClearKey, ClearLock, OpenDoor }
    public enum FireworkSoundType { Explore1, Explore2, Explore3 }
    public enum LampSoundType { TurnOn, ClearAndCollect }
    public enum LawnmowerSoundType { Chargging, Trigger }
    public enum StatueSoundType { Clear, Decrease }
    public enum TableSoundType { Match, Collected }
    public enum TelephoneSoundType { Clear, Ring }
    public enum TileSoundType { Collect }
    public enum ToyTrainSoundType { Forward, Collect }
    public enum UmbrellaSoundType { Celected, Match, Explosion }
}
