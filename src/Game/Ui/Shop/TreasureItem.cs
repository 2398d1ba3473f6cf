using System.Globalization;
using System.Numerics;
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>One pack of the treasure on show. Only the first can be had; the others wait behind their lock.</summary>
public class TreasureItem : Component
{
    const float Width = 384, Height = 540, Cell = 108;
    const int Most = 4, InARow = 3;

    /// <summary>The chests, by the number that a pack has for its look.</summary>
    static readonly string[] chests = ["icons/chest", "icons/chest-turquoise", "icons/chest-coral"];

    public Text costTxt = null!;
    public SceneObject lockObj = null!, buy = null!;
    public Image packIcon = null!;

    readonly SceneObject[] items = new SceneObject[Most];

    TreasureData data = null!;
    TreasurePanel panel = null!;
    bool isLock, isClaimed;

    public static SceneObject Layout()
    {
        var item = new TreasureItem();
        for (var i = 0; i < Most; i++)
            item.items[i] = Prop.Layout(Cell);
        return Card("Treasure", Width, Height,
            Picture("icons/chest", 190).At(0, 142).Take(out item.packIcon),
            Well("Rewards", Width - 44, 224, item.items).At(0, -78),
            PillButton("Free", item.PressedBuyBtn, Pill.Blue, 270, 100).At(Bottom, 0, 10).Take(out item.costTxt).Take(out item.buy),
            Picture("ui/lock", 92).At(BottomRight, -44, 18).Take(out item.lockObj)).With(item);
    }

    public void Init(TreasureData data, bool isLock, TreasurePanel panel)
    {
        (this.data, this.panel) = (data, panel);
        packIcon.Sprite = Assets.Sprite(data switch
        {
            { HaveChest: > 0 and var look } => chests[Math.Min(look, chests.Length) - 1],
            { AddBoosters: [{ type: SystemItemType.Coin }] } => "icons/coins-1",
            _ => "icons/booster-parcel",
        });
        costTxt.Value = data.Cost <= 0 ? "Free" : string.Create(CultureInfo.InvariantCulture, $"{data.Cost:0.##}$");
        var count = Math.Min(data.AddBoosters.Length, Most);
        for (var i = 0; i < Most; i++)
        {
            items[i].Active = i < count;
            if (i >= count)
                continue;
            var (inRow, rows) = count > InARow ? (2, 2) : (count, 1);
            items[i].At((i % inRow - (inRow - 1) / 2f) * (rows == 1 ? Cell : Cell * 1.3f), rows == 1 ? 0 : i < inRow ? 50 : -50);
            items[i].LocalScale = new(new Vector2(count == 1 ? 1.5f : rows == 1 ? 1 : 0.84f), 1);
            items[i].Get<Prop>()!.Show(data.AddBoosters[i]);
        }
        Lock(isLock);
    }

    public void Lock(bool isLock)
    {
        this.isLock = isLock;
        lockObj.Active = isLock;
        buy.Get<Button>()!.Interactable = !isLock;
        if (!isLock)
            packIcon.Object.RunAction(EffectUtil.CreateBreatheEffect(packIcon.Object, 1.06f, 0.97f, 0.6f));
    }

    public void PressedBuyBtn()
    {
        if (isLock || isClaimed)
            return;
        if (data.eTypeProductShop == eTypeProductShop.RewardAds)
            BridgeController.Instance?.ShowRewardedAd(Claim);
        else
            Claim();
    }

    /// <summary>Gives the pack and moves the treasure on in one go, whatever happens to the picture.</summary>
    void Claim()
    {
        if (isClaimed)
            return;
        isClaimed = true;
        // A new month may have begun during the advert.
        if (DataTreasureConfig.Instance.data.ElementAtOrDefault(UserConfig.Instance.CurrentTreasure) == data)
            UserConfig.Instance.CurrentTreasure++;
        Rewards.Present(data.AddBoosters);
        if (Object.Exists)
            Object.RunActions(EffectUtil.CreateJellyPopOutAction(0), new TolmiraCallFunc(() => panel.Advance(this)));
    }
}
