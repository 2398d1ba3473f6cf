#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace Tolmira;

public partial class SoundManager
{
    public void CreateColorBomb() { }
    public void CreateStripedBomb() { }
    public void ThroughOutTeleporter() { }
    public void Shuffle() { }
    public void PlayFireworkSound(FireworkSoundType type) { }
    public void PlayCandelabraSound(CandelabraSoundType type) { }
    public void PlayClockSound(ClockSoundType type) { }
    public void PlaySoundStatue(StatueSoundType type) { }
    public void PlayUmbrellaSound(UmbrellaSoundType type, float delayTime) { }
    public void PlayTileSound(TileSoundType type, float delay) { }
    public void PlayTableSound(TableSoundType type, float delay) { }
    public void PlayLampSound(LampSoundType type, float delay) { }
    public void PlaySoundCuckoo(CuckooSoundType type, float delay) { }
    public void PlaySoundDoorAndKey(DoorAndKeySoundType type, float delay) { }
    public void PlaySoundTelephone(TelephoneSoundType type, float delay) { }
    public void PlaySoundLanwmower(LawnmowerSoundType type, float delay) { }
    public void PlaySoundToyTrain(ToyTrainSoundType type, float delay) { }
    public void ElimElement(int count, float delay) { }
    public void PlayTapOnElementSound(ElementType type) { }
    public void RainbowBombBoomStep(string step) { }
    public void WindowOpen(int type) { }
    public void WindowClose(int type) { }
    public void ElimMiceBox(int hp) { }
    public void CrushIceLayer(bool withEnvelope) { }
}
