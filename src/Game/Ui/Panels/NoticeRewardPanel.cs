using static Tolmira.Kit;

namespace Tolmira;

/// <summary>One reward in a row of them: its picture, and how much of it.</summary>
public class RewardChildUI : Component
{
    public Image icon = null!;
    public Text amount = null!;

    public static SceneObject Layout()
    {
        var cell = new RewardChildUI();
        return Well("Reward", 180, 204,
            Picture("ui/coin", 124).At(0, 22).Take(out cell.icon),
            Words("x1", 44, width: 160, shrinks: true).At(Bottom, 0, 32).Take(out cell.amount)).With(cell);
    }
}

/// <summary>Shows what was just given. It gives nothing itself: whoever opens it has done so.</summary>
public class NoticeRewardPanel : PopupPanel
{
    const int Cells = 8, CoinCell = Cells - 1, InARow = 4;
    const float CellWidth = 200, RowHeight = 224;
    const int Hour = 3600, Minute = 60;

    public RewardChildUI[] rewardChildUIs = [];
    public SystemAwardItem[]? dataRewards;
    public bool isShowReward;

    static readonly string[] startBoosters = ["RocketHV", "Bomb", "Rainbow"], boosters = ["Hammer", "DoubleRocket", "Rainbow_Potion"];

    public static SceneObject Layout()
    {
        var panel = new NoticeRewardPanel { rewardChildUIs = new RewardChildUI[Cells] };
        var cells = new SceneObject[Cells];
        for (var i = 0; i < Cells; i++)
            cells[i] = RewardChildUI.Layout().Take(out panel.rewardChildUIs[i]);
        return Layer("NoticeRewardPanel",
            Picture("ui/rays", 1150).With(new Turning { degreesPerSecond = 10 }).At(0, 0),
            Panel("Sheet", 940, 600,
                Title("Reward!"),
                Box("Rewards", 0, 0, cells).At(0, 0),
                PillButton("Collect", panel.OnClose, width: 380).At(Bottom, 0, 24))).With(panel);
    }

    protected override void OnShowEffectStart()
    {
        base.OnShowEffectStart();
        if (_popupPanelAnimInfo?.data is not RewardInfo info)
            return;
        (dataRewards, isShowReward) = (info.dataRewards, info.isShowReward);
        for (var i = 0; i < Cells; i++)
        {
            rewardChildUIs[i].Object.Active = dataRewards is null ? i == 0 && info.coinBonus == 0 : i < dataRewards.Length;
            if (dataRewards is not null && i < dataRewards.Length)
                Fill(rewardChildUIs[i], dataRewards[i]);
        }
        if (info.coinBonus != 0)
            Fill(rewardChildUIs[CoinCell], new(SystemItemType.Coin, 0, info.coinBonus));
        Arrange();
        SoundManager.Instance.Living?.OpenGiftBox();
    }

    protected override void OnHideEffectDone()
    {
        base.OnHideEffectDone();
        LevelController.Current.Living?.UseStartProps();
    }

    public void OnClose() => PopupPanelManager.Current?.HideNoticeRewardPanel(this, PopupPanelCloseType.OK);

    static void Fill(RewardChildUI cell, SystemAwardItem reward)
    {
        cell.Object.Active = true;
        if (PictureOf(reward) is { } picture)
            cell.icon.Sprite = AssetUtility.CreateBoosterImage(picture);
        cell.amount.Value = reward.type is SystemItemType.UnlimitEnergy or SystemItemType.UnlimitStartProp ? Duration(reward.num) : $"x{reward.num}";
    }

    static string? PictureOf(SystemAwardItem reward) => reward.type switch
    {
        SystemItemType.StartProp or SystemItemType.UnlimitStartProp => startBoosters.ElementAtOrDefault(Convert.ToInt32(reward.subType) - 1),
        SystemItemType.Prop => boosters.ElementAtOrDefault(Convert.ToInt32(reward.subType) - 1),
        SystemItemType.UnlimitEnergy => "HeartInfinity",
        SystemItemType.Coin => "Coin",
        _ => null,
    };

    public static string Duration(int seconds) => seconds < Hour ? $"{seconds / Minute}m" : $"{seconds / Hour}h";

    /// <summary>Those that show stand in the middle, in one row or two.</summary>
    void Arrange()
    {
        var shown = rewardChildUIs.Where(cell => cell.Object.Active).ToArray();
        var rows = (shown.Length + InARow - 1) / InARow;
        for (var i = 0; i < shown.Length; i++)
        {
            var (row, place) = (i / InARow, i % InARow);
            var inRow = Math.Min(InARow, shown.Length - row * InARow);
            shown[i].Object.At((place - (inRow - 1) / 2f) * CellWidth, 25 + ((rows - 1) / 2f - row) * RowHeight);
        }
    }
}
