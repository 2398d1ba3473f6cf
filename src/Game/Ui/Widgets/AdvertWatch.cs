namespace Tolmira;

/// <summary>Tells a button whether an advert is at hand. The moment after one, in which the next arrives, doesn't count.</summary>
public class AdvertWatch : Component, IEveryFrame
{
    const float Patience = 0.3f;

    float missing;

    public void EveryFrame()
    {
        missing = BridgeController.Instance is { HasRewardedAd: false } ? missing + Clock.Delta : 0;
        var status = missing > Patience ? UIButtonStatus.loading : UIButtonStatus.enable;
        if (Object.Get<UIButtonStatusHandle>() is { } button && button.status != status)
            button.SetStatus(status);
    }
}
