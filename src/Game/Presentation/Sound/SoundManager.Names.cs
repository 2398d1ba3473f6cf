namespace Tolmira;

/// <summary>The clips of things that sound in several ways, and which scene has which clips at hand.</summary>
public partial class SoundManager
{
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

    // In the order of the enumerations.
    static readonly string[]
        candelabraSoundNames = ["Candelabra_Lit_1_Ver_1", "Candelabra_Lit_2_Ver_1", "Candelabra_Ver_1"],
        clockSoundNames = ["Alarm_Clock_Countdown_Ver_1", "Alarm_Clock_Extra_Moves_Ver_1", "Alarm_Clock_Match_Ver_1", "Alarm_Clock_TimeUp_Ver_1"],
        cuckooSoundNames = ["Cuckoo_Close_SFX_Ver_1", "Cuckoo_Open_SFX_Ver_1", "Cuckoo_Clear_SFX_Ver_1"],
        doorAndKeySoundNames = ["Key_Clear_Ver_1", "Key_Hit_Door_Ver_1", "Door_Open_Ver_2"],
        fireworkSoundNames = ["Firework_Explode_1_Ver_1", "Firework_Explode_2_Ver_1", "Firework_Explode_3_Ver_1"],
        lampSoundNames = ["Lamp_Turn_On_Ver_1", "Lamp_Clear_Ver_1"],
        lawnmowerSoundNames = ["Vacuum_Charging", "Vacuum_Trigger"],
        statueSoundNames = ["Statue_Clear_Ver_3", "Statue_Decrease_Ver_1"],
        tableSoundNames = ["Tables_Match_Ver_1", "Tables_Collected_Ver_1"],
        telephoneSoundNames = ["Telephone_Clear_Ver_2", "Telephone_Tap_Ver_1"],
        tileSoundNames = ["Tile_Collect_Ver_2"],
        ToyTrainSoundNames = ["Train_Forward", "Toy_Train_Arrive"],
        umbrellaSoundNames = ["Umbrella_Select_Ver_1", "Umbrella_Match_Ver_1", "Umbrella_Explosion_Ver_1"],
        matches =
        [
            "Match Base Ver 1", "Match 1 Ver 2", "Match 2 Ver 2", "Match 3 Ver 2", "Match 4 Ver 2",
            "Match 5 Ver 2", "Match 6 Ver 2", "Match 7 Ver 2", "Match 8 Ver 2",
        ],
        targets = ["Target_Collect", "Target_Collect_2", "Target_Collect_3", "Target_Collect_4", "Target_Collect_5", "Target_Collect_6"];

    static readonly Dictionary<string, string> rainbowSteps = new()
    {
        ["Combine"] = "Powerup_Rainbow_ColorTransformation",
        ["StartTrail"] = "Powerup_Rainbow_Lines",
        ["StartEliminate"] = "Powerup_Rainbow_Explosion",
    };

    /// <summary>The calls of praise, by the name of the word that is shown with each.</summary>
    static readonly Dictionary<string, string> COMBOS = ((string[])
    [
        "small_1", "small_2", "small_3", "small_4", "small_5", "middle_1", "middle_2", "middle_3", "middle_4", "big_1", "big_2",
    ]).ToDictionary(static word => word, static word => "VO-" + word);

    internal static readonly string[]
        CommonClips =
        [
            "UI_Button_Regular", "UI_Popup_Open_1", "UI_Popup_Close_1", "VFX_WallpaperTransition", "VFX_OpenGiftBox",
            "Economy_Coins_Gain", "Economy_Coins_Spend", "Economy_Stars_Gain", "Economy_Stars_Spend", "Gain Life Ver 1", "Target_Complete", "Bubble_Create",
            .. targets,
        ],
        HomeClips =
        [
            "Hammering Ver 1", "Home_Step", "Home_Touch", "Home_New_Piece", "Home_Tick", "Home_Room_Finished", "Home_Door_Open", "Home_Door_Close",
            .. HouseSounds.All.Values.Distinct(),
        ];

    /// <summary>The clips that only levels need: all but the music, the common clips and those of the home.</summary>
    internal static string[] LevelClips => [.. Assets.Clips.Where(static name => !name.StartsWith("Musics/")).Except(CommonClips).Except(HomeClips)];

    /// <summary>The clip of the rolling train, which loops it on a source of its own.</summary>
    public string toyTrainForwardName => ToyTrainSoundNames[(int)ToyTrainSoundType.Forward];

    /// <summary>Makes the object of the sound manager, which the first scene brings along.</summary>
    public static SceneObject Build()
    {
        SoundSource music = new(), effects = new();
        AudioClipsHolder common = Holder(CommonClips), home = Holder(HomeClips), level = Holder(LevelClips);
        return new("SoundManager")
        {
            music, effects, common, home, level,
            new SoundManager { bgMusic = music, sound = effects, common = common, home = home, level = level },
        };

        static AudioClipsHolder Holder(string[] names) => new() { soundList = [.. names.Select(Assets.Clip)] };
    }
}
