using System.Numerics;
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>A chain of packs, of which each opens the next. It begins anew every 30 days.</summary>
public class TreasurePanel : PopupPanel
{
    public const float SlideSeconds = 0.2f;

    /// <summary>Where the packs stand, from left to right, by how many show.</summary>
    static readonly float[][] places = [[], [-3], [-210, 205], [-417, -3, 413]];
    const float PlaceY = -48;

    public Text countDownTreasureTxt = null!;
    public SceneObject items = null!;

    /// <summary>The packs that show, from left to right; only the first can be had.</summary>
    readonly List<TreasureItem> treasureItems = [];

    static UserConfig User => UserConfig.Instance;

    public override bool ShowsCoins => true;
    protected override bool StandsAlone => true;
    static IReadOnlyList<TreasureData> Rows => DataTreasureConfig.Instance.data;

    public static SceneObject Layout()
    {
        var panel = new TreasurePanel();
        return Panel("TreasurePanel", 1420, 860,
            Title("Treasure"),
            Picture("ui/counter", 460, 84,
                Picture("icons/clock", 84).At(Left, 30, 2),
                Words("", 42).At(24, 4).Take(out panel.countDownTreasureTxt)).At(Top, 0, -146),
            Box("Items", 0, 0).Take(out panel.items),
            Words(ProductUI.PlayMoney, 30, White, width: 1100).At(Bottom, 0, -54),
            CloseButton(panel.PressedBackBtn)).With(panel);
    }

    protected override void OnShowEffectStart()
    {
        base.OnShowEffectStart();
        User.AmountTreasureOpened++;
        for (var row = User.CurrentTreasure; row < Rows.Count && treasureItems.Count < 3; row++)
            Add(row);
        Arrange(seconds: 0);
        StartRoutine(CountDown());
    }

    TreasureItem Add(int row)
    {
        var made = SceneObject.Build(TreasureItem.Layout);
        items.Add(made, false);
        var item = made.Get<TreasureItem>()!;
        item.Init(Rows[row], isLock: treasureItems.Count > 0, this);
        treasureItems.Add(item);
        return item;
    }

    /// <summary>Called when a pack was taken: the others move up, and the next one comes.</summary>
    public void Advance(TreasureItem taken)
    {
        treasureItems.Remove(taken);
        taken.Object.Destroy();
        if (treasureItems.Count == 0)
        {
            HomeUI.Current?.ShowTreasure();
            Hide(PopupPanelCloseType.Nothing);
            return;
        }
        treasureItems[0].Lock(false);
        var next = User.CurrentTreasure + treasureItems.Count;
        if (next < Rows.Count)
        {
            var coming = Add(next);
            coming.Object.At(places[3][^1], PlaceY);
            coming.Object.LocalScale = Vector3.Zero;
            coming.Object.ScaleTo(Vector3.One, SlideSeconds).With(Ease.Linear);
        }
        Arrange(SlideSeconds);
    }

    void Arrange(float seconds)
    {
        for (var i = 0; i < treasureItems.Count; i++)
            treasureItems[i].Object.Get<LayoutRect>()!.AnchorTo(new(places[treasureItems.Count][i], PlaceY), seconds).With(Ease.Linear);
    }

    /// <summary>Shows the time until the treasure begins anew, and closes the panel then.</summary>
    IEnumerator<Wait> CountDown()
    {
        for (var (last, left) = (int.MaxValue, User.TreasureLeft); left <= last; (last, left) = (left, User.TreasureLeft))
        {
            countDownTreasureTxt.Value = TimeProcess.ConvertSecondToDay(left);
            yield return Wait.Seconds(1);
        }
        PressedBackBtn();
    }

    public void PressedBackBtn() => Hide(PopupPanelCloseType.Close);
}
