namespace Tolmira;

/// <summary>One operation for each thing that happens in the game. Some of them are silent: they keep the place of a sound.</summary>
public partial class SoundManager
{
    // The interface

    public void ClickButton() => PlaySound("UI_Button_Regular");
    public void ToggleButtonOn() => ClickButton();
    public void PropButtonSelect() => ClickButton();
    public void SetButtonOn() => ClickButton();
    public void MapLevelButtonOn() => ClickButton();
    public void WindowOpen(int type) => PlaySound("UI_Popup_Open_" + type);
    public void WindowClose(int type) => PlaySound("UI_Popup_Close_" + type);
    public void PopupWindowDown() { }
    public void PopupWindowUp() { }
    public void WallPaperTransition() => PlaySound("VFX_WallpaperTransition");
    public void PlayAnimStateSoundEffect(string sound) => PlaySound(sound);

    // Matches

    /// <summary>The further matches of a round climb the scale.</summary>
    public void ElimElement(int count, float delay) => PlaySound(count < 2 ? "Match Base Ver 1" : _matches[Math.Min(count - 2, _matches.Length - 1)]);
    public void SwapAction() { }
    public void SwapFail() => PlaySound("Swap Pieces Fail Ver 1");
    public void MoveHit() => PlaySound("Match_Settle");
    public void Shuffle() => PlaySound("Gameplay_Shuffle", 0.55f);
    public void CollectElement() => PlaySound("Target_Collect");
    public void TargetCompleted() => PlaySound("Target_Complete");
    public void ElimJelly() { }

    // Special pieces and props

    public void CreateStripedBomb() => PlaySound("Powerup_Create");
    public void CreateSquareBomb() => PlaySound("Powerup_Create");
    public void CreateCrossBomb() => PlaySound("Powerup_Create");
    public void CreateColorBomb() => PlaySound("Powerup_Create_Rainbow");
    public void CreateQuadBomb() { }
    public void StripedBombExplode() => PlaySound("Powerup_LineBlaster");
    public void CrossBombExplode() => PlaySound("Powerup_Combo_CrossBlast");
    public void SquareBombExplode() => PlaySound("Powerup_SmallBomb");
    public void LargeBombExplode() => PlaySound("Powerup_LargeBomb");
    public void ExtraLargeBombExplode() => PlaySound("Powerup_ExtraLargeBomb");
    public void SquareStripedBombExplode() => PlaySound("Powerup_Combo_WideCrossBlast");
    public void ColorBombExplode() => PlaySound("Rainbow Plus Match Anything");
    public void ColorColorBombExplode() => PlaySound("Powerup_DoubleRainbow");
    public void LinePlusSmallCombo() => PlaySound("Match 4 Line Plus Match 4 Bomb");
    public void LargePlusLargeCombo() => PlaySound("Powerup_ExtraLargeBomb");
    public void LargePlusSmallCombo() => PlaySound("L and T Plus Match 4 Bomb Ver 1");
    public void QuadBombExplode() { }
    public void SquareSquareBombExplode() { }
    public void QuadSquareBombExplode() { }

    public void RainbowBombBoomStep(string step)
    {
        if (_rainbowSteps.TryGetValue(step, out var clip))
            PlaySound(clip);
    }

    public void UsePropSpoon() => PlaySound("Gameplay_SpoonHit");
    public void UsePropColorBomb() { }
    public void AddFiveStep() => PlaySound("Gameplay_AddMoves");

    // Things in the way

    public void ElimBook() => PlaySound("Obstacle_Book_Decrease");
    public void ElimTeaCup() => PlaySound("Obstacle_Teacup_Clear");
    public void ElimMiceBox(int hp) => PlaySound("Obstacle_Frame_Decrease");
    public void ElimAntiqueBox(int hp) => PlaySound("Obstacle_Box_Decrease");
    public void ElimAddStep() => PlaySound("Obstacle_ExtraMove_Clear");
    public void ElimButton() => PlaySound("Button_And_String_Decrease_Ver_1_Nrm");
    public void StoneElim(int hp) => PlaySound(hp == 0 ? "Stone_Clear_Ver_1_Nrm" : "Stone_Crack_Ver_1_Nrm");
    public void SprawlCotton() => PlaySound("Obstacle_Soap_Spread");
    public void ElimCotton() => PlaySound("Obstacle_Soap_Clear");
    public void BreakPretzel() => PlaySound("Obstacle_Rope_Decrease");
    public void CrushIceLayer(bool withEnvelope) => PlaySound("Obstacle_Glass_Decrease");
    public void MirrorTransform() => PlaySound("Obstacle_Mirror_Transform");
    public void HarpElim() => PlaySound("Harp_Match_Adjacent_Ver_1_Nrm");
    public void BucketSprayOut() => PlaySound("Purple_Box_Spray_Out_Ver_1_Nrm");
    public void BalloonFlyAway() => PlaySound("Balloon_Fly_Away_Ver_1_Nrm");
    public void PlaySoundCurtains() => PlaySound("Curtain_SFX_Ver", 0.1f);
    public void PlaySoundRedCarpet() => PlaySound("Carpet_Unroll_Ver");
    public void CollectMouse() => PlaySound("Mouse Collect Ver 1");
    public void CollectBear() => PlaySound("Bear Collect Ver 1");
    public void MusicExit() => PlaySound("Chandelier_Drop");

    public void PlayTapOnElementSound(ElementType type)
    {
        if (type == ElementType.PopcornBucket)
            PlaySound("Purple_Box_Tap_On_Ver_1_Nrm");
        else if (type == ElementType.EndlessWell)
            PlaySound("Harp_Tap_On_Ver_1_Nrm");
    }

    public void PlayFireworkSound(FireworkSoundType type) => PlaySound(fireworkSoundNames[(int)type]);
    public void PlayCandelabraSound(CandelabraSoundType type) => PlaySound(candelabraSoundNames[(int)type]);
    public void PlayClockSound(ClockSoundType type) => PlaySound(clockSoundNames[(int)type]);
    public void PlayUmbrellaSound(UmbrellaSoundType type, float delayTime) => PlaySound(umbrellaSoundNames[(int)type], delayTime);
    public void PlayTileSound(TileSoundType type, float delay) => PlaySound(tileSoundNames[(int)type], delay, 1.5f);
    public void PlayTableSound(TableSoundType type, float delay) => PlaySound(tableSoundNames[(int)type], delay);
    public void PlayLampSound(LampSoundType type, float delay) => PlaySound(lampSoundNames[(int)type], delay);
    public void PlaySoundCuckoo(CuckooSoundType type, float delay) => PlaySound(cuckooSoundNames[(int)type], delay);
    public void PlaySoundDoorAndKey(DoorAndKeySoundType type, float delay) => PlaySound(doorAndKeySoundNames[(int)type], delay);
    public void PlaySoundStatue(StatueSoundType type) => PlaySound(statueSoundNames[(int)type]);
    public void PlaySoundTelephone(TelephoneSoundType type, float delay) => PlaySound(telephoneSoundNames[(int)type], delay);
    public void PlaySoundLanwmower(LawnmowerSoundType type, float delay) => PlaySound(lawnmowerSoundNames[(int)type], delay);
    public void PlaySoundToyTrain(ToyTrainSoundType type, float delay) => PlaySound(ToyTrainSoundNames[(int)type], delay);

    public void ThroughOutTeleporter() { }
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
    public void GirlFly() { }

    // Coins, lives and the house

    public void GainCoins() => PlaySound("Economy_Coins_Gain");
    public void SpendCoins() => PlaySound("Economy_Coins_Spend");
    public void GainLife() => PlaySound("Gain Life Ver 1");
    public void GainStar() => PlaySound("Economy_Stars_Gain");
    public void SpendStar() => PlaySound("Economy_Stars_Spend");
    public void Hammering() => PlaySound("Hammering Ver 1");
    public void Steps() => PlaySound("Home_Step");
    public void LandFurniture() => PlaySound("Home_New_Piece");
    public void TouchFurniture() => PlaySound("Home_Touch");
    public void PaintWall() => PlaySound("VFX_WallpaperTransition");
    public void TickOffTask() => PlaySound("Home_Tick");
    public void FinishRoom() => PlaySound("Home_Room_Finished");
    public void CloseDoor() => PlaySound("Home_Door_Close");
    public void OpenDoor() => PlaySound("Home_Door_Open");
    public void OpenGiftBox() => PlaySound("VFX_OpenGiftBox");
    public void OpenDailyChest() => OpenGiftBox();
    public void YouDidIt() => PlaySound("VO-You did it");

    // Music

    static readonly string[] levelBgMusics = ["music_match"];
    string _currLevelBgMusic = "";

    public string CurLevelBgMusic() => levelBgMusics[0];

    public void PlayHomeBGM() => PlayBGMusic("BGM_map", true, true);
    public void PlayLevelStartMelody() => PlayOrderedBgm("Victory Loop Begin Ver 1", _currLevelBgMusic = CurLevelBgMusic());
    public void PlayLevelContinue() => PlayOrderedBgm("Extra Moves Ver 1", _currLevelBgMusic);
    public void PlayOpeningMelody() => PlayOrderedBgm("Opening Melody Ver 1", "Nature_Ambience");
    public void PlayJammingTimeBGM() => PlayOrderedBgm("Level_Start_Melody", "Victory Loop Ver 1");
    public void PlayLevelWinBGM() => PlayBGMusic("Victory Loop End Ver 1", false, true);
    public void PlayLevelFailBGM() => PlayBGMusic("Defeat", false, true);
    public void PlayAdd5MovesBGM() => PlayBGMusic("Out_Of_Moves", false, true);
    public void PlaySocialBGM() => PlayBGMusic("Social_Loop", true, true);
}
