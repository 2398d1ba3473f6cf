namespace Tolmira;

/// <summary>Tells at the loading bar what is being done in the house, every two seconds something else.</summary>
public class RandomLoadingTips : Component
{
    const float TipSeconds = 2;

    static readonly string[] tips =
    [
        "Adjusting Thermostat", "Dusting Books", "Unpacking Boxes", "Straightening Pictures", "Polishing Silver", "Sweeping Floor", "Fluffing Pillows", "Watering Plants",
        "Making the Bed", "Arranging Furniture",
    ];

    int tip = Random.Shared.Next(tips.Length);

    protected override void WhenEnabled()
    {
        Next();
        CallEvery(TipSeconds, Next);
    }

    void Next()
    {
        tip = (tip + Random.Shared.Next(1, tips.Length)) % tips.Length;
        Object.Get<ProgressBar>()!.SetNoticeText(tips[tip]);
    }
}
