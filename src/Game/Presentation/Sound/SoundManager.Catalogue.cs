namespace Tolmira;

/// <summary>The sounds of the game, with one method for each thing that can happen.</summary>
public partial class SoundManager
{
    // The interface

    public void ClickButton() => PlaySound("UI_Button_Regular");
    public void ToggleButtonOn() => ClickButton();
    public void PropButtonSelect() => ClickButton();
    public void WindowOpen(int type) => PlaySound("UI_Popup_Open_" + type);
    public void WindowClose(int type) => PlaySound("UI_Popup_Close_" + type);
    public void PopupWindowDown() => PlaySound("Board_Down");
    public void PopupWindowUp() => PlaySound("Board_Up");
    public void WallPaperTransition() => PlaySound("VFX_WallpaperTransition");

    // Matches

    const float StreamEnds = 0.5f;
    const int LastSteps = 2;
    double nextMatch, nextCollected;
    int collected;

    /// <summary>Plays the sound of a match; those of one round climb the scale.</summary>
    public void ElimElement(int count) => PlayInRun(matches, Math.Max(count, 1) - 1, ref nextMatch);
    public void SwapAction() => PlaySound("Swap_Pieces");
    public void SwapFail() => PlaySound("Swap Pieces Fail Ver 1");
    public void MoveHit() => PlaySound("Match_Settle");
    public void Shuffle() => PlaySound("Gameplay_Shuffle", 0.55f);

    /// <summary>
    /// Plays the sound of something that reaches its target. In one stream the notes climb a scale, and a long stream climbs the last steps again and
    /// again.
    /// </summary>
    public void CollectElement()
    {
        collected = Clock.Now > nextCollected + StreamEnds ? 0 : collected + 1 < targets.Length ? collected + 1 : collected - LastSteps;
        PlayInRun(targets, collected, ref nextCollected);
    }

    public void TargetCompleted() => PlaySound("Target_Complete");
    public void ElimJelly() => PlaySound("Missile_Hit");

    // Special pieces and props

    public void CreateStripedBomb() => PlaySound("Powerup_Create");
    public void CreateSquareBomb() => PlaySound("Powerup_Create");
    public void CreateCrossBomb() => PlaySound("Powerup_Create");
    public void CreateColorBomb() => PlaySound("Powerup_Create_Rainbow");
    public void CreateQuadBomb() => PlaySound("Clover_Create");
    public void StripedBombExplode() => PlaySound("Powerup_LineBlaster");
    public void CrossBombExplode() => PlaySound("Powerup_Combo_CrossBlast");
    public void SquareBombExplode() => PlaySound("Powerup_SmallBomb");
    public void LargeBombExplode() => PlaySound("Powerup_LargeBomb");
    public void ExtraLargeBombExplode() => PlaySound("Powerup_ExtraLargeBomb");
    public void SquareStripedBombExplode() => PlaySound("Powerup_Combo_WideCrossBlast");
    public void ColorColorBombExplode() => PlaySound("Powerup_DoubleRainbow");
    public void LinePlusSmallCombo() => PlaySound("Match 4 Line Plus Match 4 Bomb");
    public void LargePlusLargeCombo() => PlaySound("Powerup_Gather");
    public void LargePlusSmallCombo() => PlaySound("L and T Plus Match 4 Bomb Ver 1");
    public void QuadBombExplode() => PlaySound("Clover_Fly");
    public void SquareSquareBombExplode() => PlaySound("Powerup_LargeBomb");

    public void RainbowBombBoomStep(string step)
    {
        if (rainbowSteps.TryGetValue(step, out var clip))
            PlaySound(clip);
    }

    public void UsePropSpoon() => PlaySound("Gameplay_SpoonHit");
    public void UsePropColorBomb() => PlaySound("Booster_Rainbow");
    public void AddFiveStep() => PlaySound("Gameplay_AddMoves");

    // Things in the way

    public void ElimBook() => PlaySound("Obstacle_Book_Decrease");
    public void ElimTeaCup() => PlaySound("Obstacle_Teacup_Clear");
    public void ElimMiceBox() => PlaySound("Obstacle_Frame_Decrease");
    public void ElimAntiqueBox() => PlaySound("Obstacle_Box_Decrease");
    public void ElimAddStep() => PlaySound("Obstacle_ExtraMove_Clear");
    public void ElimButton() => PlaySound("Button_And_String_Decrease_Ver_1_Nrm");
    public void StoneElim(int hp) => PlaySound(hp == 0 ? "Stone_Clear_Ver_1_Nrm" : "Stone_Crack_Ver_1_Nrm");
    public void SprawlCotton() => PlaySound("Obstacle_Soap_Spread");
    public void SpinCandy() => PlaySound("Candy_Maker");
    public void ElimCotton() => PlaySound("Obstacle_Soap_Clear");
    public void BreakPretzel() => PlaySound("Obstacle_Rope_Decrease");
    public void BreakChain() => PlaySound("Chain_Break");
    public void HitIceBlock(int hp) => PlaySound(hp > 0 ? "Ice_Block_Crack" : "Ice_Block_Break");
    public void HitGlassBell(int hp) => PlaySound(hp > 0 ? "Obstacle_Glass_Decrease" : "Glass_Bell_Break");
    public void CrushIceLayer() => PlaySound("Obstacle_Glass_Decrease");
    public void PopMushroom() => PlaySound("Mushroom_Split");
    public void OpenSafe() => PlaySound("Safe_Opened");
    public void RattleSafe() => PlaySound("Safe_Rattle");
    public void TurnSafes() => PlaySound("Safe_Turn");
    public void PunchTicket() => PlaySound("Ticket");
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
    public void PlaySoundCuckoo(CuckooSoundType type, float delay = 0) => PlaySound(cuckooSoundNames[(int)type], delay);
    public void PlaySoundDoorAndKey(DoorAndKeySoundType type, float delay) => PlaySound(doorAndKeySoundNames[(int)type], delay);
    public void PlaySoundStatue(StatueSoundType type) => PlaySound(statueSoundNames[(int)type]);
    public void PlaySoundTelephone(TelephoneSoundType type, float delay) => PlaySound(telephoneSoundNames[(int)type], delay);
    public void PlaySoundLanwmower(LawnmowerSoundType type, float delay = 0) => PlaySound(lawnmowerSoundNames[(int)type], delay);
    public void PlaySoundToyTrain(ToyTrainSoundType type, float delay) => PlaySound(ToyTrainSoundNames[(int)type], delay);

    public void ThroughOutTeleporter() => PlaySound("Teleporter");
    public void ConveyorMove() => PlaySound("Conveyor");
    public void DyeRugTakeEffect() => PlaySound("Dye_Rug");
    public void BlowBubbles() => PlaySound("Nozzle");
    public void CreateBubble() => PlaySound("Bubble_Create");
    public void CollectBubble() => PlaySound("Bubble_Burst");
    public void PopcornBucketGrowUp() => PlaySound("Popcorn_Fill");
    public void PopcornBucketEruption() => PlaySound("Popcorn_Full");
    public void MouseMove() => PlaySound("Mouse_Run");
    public void MonsterDizzy() => PlaySound("Mob_Dizzy");
    public void ElimMonster() => PlaySound("Mob_Gone");
    public void CollectToy() => PlaySound("Toy_Found");
    public void SprawJam() => PlaySound("Jam_Spread");
    public void JamJarGrowUp() => PlaySound("Jam_Hit");
    public void JamJarEruption() => PlaySound("Jam_Burst");
    public void BreakHoneyJar() => PlaySound("Honey_Jar_Break");
    public void SplashHoney() => PlaySound("Honey_Splash");
    public void CrushHoney() => PlaySound("Honey_Clear");
    public void GirlFly() => PlaySound("Fairy_Happy");

    // Coins, lives and the house

    public void GainCoins() => PlaySound("Economy_Coins_Gain");
    public void SpendCoins() => PlaySound("Economy_Coins_Spend");
    public void GainLife() => PlaySound("Gain Life Ver 1");
    public void GainStar() => PlaySound("Economy_Stars_Gain");
    public void SpendStar() => PlaySound("Economy_Stars_Spend");

    /// <summary>Plays the sound of a star that lands to pay for a task: each further star is a note higher.</summary>
    public void LandStar(int star) => PlaySound(targets[Math.Min(star, targets.Length - 1)]);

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

    // Calls of praise

    public void Combo(string animSkinName)
    {
        if (COMBOS.TryGetValue(animSkinName, out var call))
            PlaySound(call);
    }

    public void YouDidIt() => PlaySound("VO-You did it");

    // Music

    const int LevelMusicSections = 16, SectionsFurther = 7;
    const string Garden = "Nature_Ambience";    // wind and birds, which fade in even after other music
    static readonly string[] levelBgMusics = ["music_match"];
    int? levelMusics;

    public string CurLevelBgMusic() => levelBgMusics[0];

    /// <summary>Chooses the music of the next level. It begins further on each time, because a level is over before half its music is.</summary>
    string NextLevelMusic()
    {
        levelMusics = levelMusics + 1 ?? UserConfig.Instance.LevelPlay - 1;
        return CurLevelBgMusic();
    }

    float LevelMusicStart => (levelMusics ?? 0) * SectionsFurther % LevelMusicSections * (bgMusic.Clip?.Length ?? 0) / LevelMusicSections;

    public void PlayHomeBGM() => PlayBGMusic("BGM_map", true, true);
    public void PlayLetterMusic() => PlayBGMusic("Letter", false, true);
    public void PlayLevelStartMelody() => PlayOrderedBgm("Victory Loop Begin Ver 1", NextLevelMusic());
    public void PlayLevelContinue() => PlayOrderedBgm("Extra Moves Ver 1", NextLevelMusic());
    public void PlayOpeningMelody() => PlayOrderedBgm("Opening Melody Ver 1", Garden);
    public void PlayJammingTimeBGM() => PlayOrderedBgm("Level_Start_Melody", "Victory Loop Ver 1");
    public void PlayLevelWinBGM() => PlayBGMusic("Victory Loop End Ver 1", false, true);
    public void PlayLevelFailBGM() => PlayBGMusic("Defeat", false, true);
    public void PlayAdd5MovesBGM() => PlayBGMusic("Out_Of_Moves", false, true);

    // Sounds of what happens in no level, only on test boards and in test scenes.

    public void ColorBombExplode() => PlaySound("Rainbow Plus Match Anything");
    public void QuadSquareBombExplode() => PlaySound("Powerup_SmallBomb");
    public void CreateHoneyJar() => PlaySound("Honey_Jar");
    public void MonsterFly() => PlaySound("Mob_Fly");
    public void MonsterEat() => PlaySound("Mob_Eat");
    public void MonsterRevive() => PlaySound("Mob_Awake");
    public void LightRoad() => PlaySound("Lamp_Road");
    public void PlayAnimStateSoundEffect(string sound) => PlaySound(sound);
    public void PlaySocialBGM() => PlayBGMusic("Social_Loop", true, true);
}
