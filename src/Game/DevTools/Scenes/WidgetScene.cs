using static Tolmira.Kit;

namespace Tolmira;

/// <summary>Every piece of the interface, in all its states.</summary>
static class WidgetScene
{
    public static readonly TestScene Buttons = new("Buttons", static () => Box("Buttons", 1400, 800,
        PillButton("PLAY", static () => { }).At(-450, 250),
        PillButton("Retry", static () => { }, Pill.Blue).At(0, 250),
        PillButton("Leave", static () => { }, Pill.Red).At(450, 250),
        PriceButton("Refill", 400, static () => { }).At(-400, 50),
        RoundButton("ui/sign-settings", static () => { }).At(0, 50),
        PlateButton("icons/chest", static () => { }).At(250, 50),
        Counter("ui/coin", 360, static () => { }).At(-400, -150),
        Badge("red", "!").At(0, -150)))
    {
        ["All buttons are switched off"] = static scene => Switch(scene, false),
        ["They can be pressed again"] = static scene => Switch(scene, true),
    };

    static void Switch(TestScene scene, bool on)
    {
        foreach (var button in scene.Page.GetAllBelow<Button>(inactive: true)) button.Interactable = on;
    }
}
