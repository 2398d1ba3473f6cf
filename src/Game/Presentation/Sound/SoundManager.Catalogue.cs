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
    public void ClickButton() { }
    public void ToggleButtonOn() { }
    public void PropButtonSelect() { }
    public void SetButtonOn() { }
    public void MapLevelButtonOn() { }
    public void SwapFail() { }
    public void MoveHit() { }
    public void CollectElement() { }
    public void TargetCompleted() { }
    public void CreateSquareBomb() { }
    public void CreateCrossBomb() { }
    public void StripedBombExplode() { }
    public void CrossBombExplode() { }
    public void SquareBombExplode() { }
    public void LargeBombExplode() { }
    public void ExtraLargeBombExplode() { }
    public void SquareStripedBombExplode() { }
    public void ColorColorBombExplode() { }
    public void LinePlusSmallCombo() { }
    public void LargePlusLargeCombo() { }
    public void LargePlusSmallCombo() { }
    public void ColorBombExplode() { }
    public void UsePropSpoon() { }
    public void AddFiveStep() { }
    public void SprawlCotton() { }
    public void ElimCotton() { }
    public void ElimBook() { }
    public void ElimTeaCup() { }
    public void ElimAddStep() { }
    public void ElimButton() { }
    public void BreakPretzel() { }
    public void MirrorTransform() { }
    public void HarpElim() { }
    public void BucketSprayOut() { }
    public void BalloonFlyAway() { }
    public void PlaySoundCurtains() { }
    public void PlaySoundRedCarpet() { }
    public void CollectMouse() { }
    public void CollectBear() { }
    public void MusicExit() { }
    public void GainCoins() { }
    public void WallPaperTransition() { }
    public void SpendCoins() { }
    public void GainLife() { }
    public void GainStar() { }
    public void SpendStar() { }
    public void Hammering() { }
    public void OpenGiftBox() { }
    public void OpenDailyChest() { }
    public void PlayHomeBGM() { }
    public void PlayLevelStartMelody() { }
    public void PlayLevelContinue() { }
    public void PlayOpeningMelody() { }
    public void PlayJammingTimeBGM() { }
    public void PlayLevelWinBGM() { }
    public void PlayLevelFailBGM() { }
    public void PlayAdd5MovesBGM() { }
    public void PlaySocialBGM() { }
    public void SwapAction() { }
    public void CreateQuadBomb() { }
    public void QuadBombExplode() { }
    public void SquareSquareBombExplode() { }
    public void QuadSquareBombExplode() { }
    public void ElimJelly() { }
    public void ConveyorMove() { }
    public void DyeRugTakeEffect() { }
    public void CreateBubble() { }
    public void CollectBubble() { }
    public void PopcornBucketGrowUp() { }
    public void PopcornBucketEruption() { }
    public void MouseMove() { }
    public void MonsterFly() { }
    public void MonsterEat() { }
    public void MonsterRevive() { }
    public void MonsterDizzy() { }
    public void ElimMonster() { }
    public void CollectToy() { }
    public void SprawJam() { }
    public void JamJarGrowUp() { }
    public void JamJarEruption() { }
    public void CreateHoneyJar() { }
    public void BreakHoneyJar() { }
    public void SplashHoney() { }
    public void CrushHoney() { }
    public void UsePropColorBomb() { }
    public void PopupWindowDown() { }
    public void PopupWindowUp() { }
    public void GirlFly() { }
    public void ElimAntiqueBox(int hp) { }
    public void StoneElim(int hp) { }
    public void PlayAnimStateSoundEffect(string sound) { }
}
