using System.Numerics;
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>
/// The offers in a level's interface: when few moves are left, an advert may bring five more, another one a booster that floats by.
/// </summary>
public partial class IngameUI
{
    const int FewMoves = 5;
    const float FloatSeconds = 40, OfferSeconds = 0.2f;

    // Comes in under the top bar, the little house beside the board, and hovers there: no board reaches so far.
    static readonly Vector3[] floatPath = [new(-1080, -400, 0), new(-830, -436, 0), new(-770, -404, 0), new(-830, -436, 0), new(-1080, -400, 0)];

    public SceneObject boosterAds = null!, addMoveAds = null!;

    /// <summary>Whether help was offered in this level: that happens once.</summary>
    bool isShowedReward;

    Routine? asked;

    SceneObject AddMovesOffer() =>
        PlateButton("icons/booster-moves", PressedAddMoveAds, 160).With(FilmBadge()).At(TopRight, -145, -925).Take(out addMoveAds).Hidden();

    SceneObject BoosterOffer() =>
        PlateButton("icons/booster-parcel", PressedBoosterAds, 170).With(FilmBadge()).Take(out boosterAds).Hidden();

    /// <summary>Offers help for adverts, if the player's move has left just <see cref="FewMoves"/>.</summary>
    public void OfferHelp(int moves)
    {
        if (moves != FewMoves || isShowedReward || BridgeController.Instance is not { HasAdverts: true })
            return;
        isShowedReward = true;
        addMoveAds.Active = true;
        addMoveAds.LocalScale = Vector3.Zero;
        addMoveAds.ScaleTo(Vector3.One, OfferSeconds).With(Ease.OutBack);
        RunBoosterAds();
    }

    /// <summary>Takes away the offers of help for adverts: the level is won, and nobody needs them any more.</summary>
    void WithdrawHelp()
    {
        foreach (var offer in (SceneObject[])[addMoveAds, boosterAds])
            offer.ScaleTo(Vector3.Zero, OfferSeconds).Then(() => offer.Active = false);
    }

    void RunBoosterAds()
    {
        if (Met.Length == 0)
            return;
        boosterAds.Active = true;
        Float(0);
        Tween.Run(boosterAds, FloatSeconds, Float).With(Ease.Linear).Then(() => boosterAds.Active = false);
    }

    void Float(float progress)
    {
        var along = progress * (floatPath.Length - 1);
        var part = Math.Min((int)along, floatPath.Length - 2);
        var place = TolmiraSplineMath.QVCardinalSplineAt(floatPath[Math.Max(part - 1, 0)], floatPath[part], floatPath[part + 1],
            floatPath[Math.Min(part + 2, floatPath.Length - 1)], 0, along - part);
        boosterAds.At(place.X, place.Y);
    }

    public void PressedAddMoveAds() => ShowAdvert(AddMoves);
    public void PressedBoosterAds() => ShowAdvert(AddBooster);

    /// <summary>Shows an advert once the board is at rest: what still falls may end the level, and then its reward would be worth nothing.</summary>
    void ShowAdvert(Action reward)
    {
        asked?.Stop();
        asked = StartRoutine(ShowAtRest(reward));
    }

    static IEnumerator<Wait> ShowAtRest(Action reward)
    {
        yield return Wait.Until(static () => IsDecided || LevelController.Current is { } play && play.IsOperableBasically() && !UIBoxOverlay.HasBox());
        if (IsDecided)
            yield break;
        ComboWords.MakeWay();                               // time stands still during an advert: a word of praise would go on only after it
        BridgeController.Instance?.ShowRewardedAd(reward);
    }

    void AddMoves()
    {
        addMoveAds.Active = false;
        SoundManager.Instance?.AddFiveStep();
        LevelController.Current?.OnConfirmAddFive(null);
        LevelTopBar.Current?.PlayAdd5Animation(addMoveAds.Position);
    }

    /// <summary>Gives the player one of the known boosters. One for a level's start goes to the board when the notice has closed.</summary>
    void AddBooster()
    {
        boosterAds.Active = false;
        if (Met is not { Length: > 0 } boosters)
            return;
        var drawn = boosters[Chance.Int(0, boosters.Length)];
        if (drawn.IsAtStart)
            GameManager.Instance.CurrLevelStatus?.AddSelectedStatrProp((StartPropType)drawn.Kind, 1, isWon: true);
        Rewards.Present([drawn.Reward(1)]);
    }

    static Booster[] Met => [.. Booster.All.Where(static booster => booster.IsUnlocked)];
}
