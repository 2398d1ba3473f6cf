using System.Numerics;

namespace Tolmira;

/// <summary>What the overlay shows of each tutorial, in pixels from the middle of the picture, for texts from a quarter of its height.</summary>
public static class TutorialPages
{
    /// <summary>
    /// What the overlay shows of one tutorial: the uncovered rectangle, where the text stands, the way that the hand draws a piece (None: it taps)
    /// and the text.
    /// </summary>
    /// <param name="About">Finds the button or counter that the lesson is about; the rectangle's place then counts from there.</param>
    /// <param name="Mood">Maru's face, if she comes forward to say it herself.</param>
    public sealed record Page(
        float X, float Y, float Width, float Height, float TextX, float TextY, Direction Gesture, string Text, Func<SceneObject?>? About = null, string? Mood = null)
    {
        public Vector2 Hole => new(X, Y);
        public Vector2 HoleSize => new(Width, Height);
        public Vector2 TextPlace => new(TextX, TextY);
    }

    static readonly Func<SceneObject?> play = static () => StartGamePanel.Current?.playNoAds.Object;

    public static readonly IReadOnlyDictionary<eTutorial, Page> All = new Dictionary<eTutorial, Page>
    {
        [eTutorial.FirstPlay] = new(-1, 4, 222, 216, 496, 140, Direction.None, "Welcome to <color=#00ADF0ff>Brindlecote</color>. Tap to start the game.",
            static () => HomeUI.Current?.hintPlay, "laugh"),
        [eTutorial.MatchElement] = new(-45, 0, 182, 280, -254, 578, Direction.Right, "Match three pieces of the same type by swapping adjacent ones."),
        [eTutorial.Collect] = new(0, -20, 200, 376, 198, 450, Direction.None, "Keep collecting the required pieces to beat this level!",
            static () => LevelTopBar.Current?.GetTargetObj()),
        [eTutorial.Move] = new(-2, 4, 196, 196, 73, 578, Direction.None, "You have a limited number of <color=#00ADF0ff>moves</color> for each level. This one began with <color=#00ADF0ff>24</color>.",
            static () => LevelTopBar.Current?.GetMovesPanel()),
        [eTutorial.OpenMission] = new(0, 1, 214, 216, -166, -90, Direction.None, "This is your <color=#00ADF0ff>clipboard</color>. You can find your to-do list on it.",
            static () => HomeUI.Current?.notiMission.Parent, "happy"),
        [eTutorial.DoTask] = new(0, 2, 226, 114, 73, 590, Direction.None, "Press <color=#00ADF0ff>Do It</color> to complete the task.",
            static () => MissionPanel.Current?.currentMission.FirstOrDefault()?.btnDoIt),
        [eTutorial.Match_RocketH] = new(-269, 46, 182, 385, 517, 358, Direction.Right, "Match four pieces to make a <color=#00ADF0ff>Rocket</color>!"),
        [eTutorial.SwapRocket] = new(-226.5f, -43.3f, 100, 180, -215, 472, Direction.Up, "Excellent! Swap the <color=#00ADF0ff>Rocket</color> with an adjacent piece to launch it."),
        [eTutorial.Match_RocketV] = new(364, 44, 380, 182, 97, 578, Direction.Down, "Let's match these four pieces to make another <color=#00ADF0ff>Rocket</color>."),
        [eTutorial.DoubleTapRocket] = new(411.5f, 0, 95, 95, 239, 486, Direction.None, "You can also activate power-ups by double-tapping them."),
        [eTutorial.MatchSquare] = new(0, 45, 182, 280, -254, 578, Direction.Down, "Match 4 pieces in a square to make a <color=#00ADF0ff>Fire-cracker</color>."),
        [eTutorial.SwapSquare] = new(44, 4, 95, 182, -254, 578, Direction.Up, "Move it to activate it!"),
        [eTutorial.MatchSquareAnother] = new(0, -233, 182, 280, -108, 369, Direction.Up, "Fantastic! Now let's make another <color=#00ADF0ff>Fire-cracker</color>."),
        [eTutorial.DoubleTapSquare] = new(-46, -229, 95, 95, -81, 295, Direction.None, "Now double-tap it to activate it!"),
        [eTutorial.MatchBomb] = new(-230.3f, -45.6f, 280, 365.5f, 535, 400, Direction.Down, "Make an L-shaped match to make a <color=#00ADF0ff>Bomb</color>!"),
        [eTutorial.SwapBomb] = new(-273, -181, 182, 95, 482, 564, Direction.Right, "Let's swap it and see what it does!"),
        [eTutorial.MatchBombAnother] = new(228, 49, 280, 365.5f, -254, 612, Direction.Down, "Make a T-shaped match to make another <color=#00ADF0ff>Bomb</color>!"),
        [eTutorial.DoubleTapBomb] = new(227.4f, -87, 95, 95, 210, 578, Direction.None, "Activate the <color=#00ADF0ff>Bomb</color> by double-tapping it!"),
        [eTutorial.MatchRainbow] = new(0, 140, 457.4f, 182, 5, 92, Direction.Down, "Match 5 pieces in a row to make a <color=#00ADF0ff>Rainbow Bomb</color>."),
        [eTutorial.SwapRainbow] = new(0, 52, 95, 182, -254, 578, Direction.Down, "Swap the <color=#00ADF0ff>Rainbow Bomb</color> with a jelly to remove all the pieces of that colour from the board."),
        [eTutorial.CombineProp] = new(0, 48, 95, 182, -254, 578, Direction.Down, "Combine any two power-ups to make an even bigger explosion!"),
        [eTutorial.Book] = new(0, 188, 285, 285, -113, 124, Direction.Down, "Collect <color=#00ADF0ff>Waffles</color> by making matches next to them."),
        [eTutorial.UsingPropRocket] = new(0, 0, 190, 184, 535, 627, Direction.None, "Use this booster to start the level with two <color=#00ADF0ff>Rockets</color>.",
            static () => StartGamePanel.Current?.boosterUIs[0].Object),
        [eTutorial.PlayPropRocket] = new(0, 0, 348, 142, 535, 627, Direction.None, "Let's play!", play),
        [eTutorial.BearsAndBoxes] = new(0, 182, 285, 285, -113, 124, Direction.Down, "Match next to these old boxes to get rid of them."),
        [eTutorial.UsingPropBomb] = new(0, 0, 190, 184, 535, 627, Direction.None, "Use this booster to start the level with a <color=#00ADF0ff>Bomb</color>.",
            static () => StartGamePanel.Current?.boosterUIs[1].Object),
        [eTutorial.PlayPropBomb] = new(0, 0, 348, 142, 535, 627, Direction.None, "Let's play!", play),
        [eTutorial.EnvelopesAndGlass] = new(0, -180, 285, 285, 0, 453, Direction.Down, "Break the ice covering the <color=#00ADF0ff>Messages</color> by making matches over them."),
        [eTutorial.UsingPropRainbow] = new(0, 0, 190, 184, -265, 578, Direction.None, "Use this booster to start the level with a <color=#00ADF0ff>Rainbow Bomb</color>.",
            static () => StartGamePanel.Current?.boosterUIs[2].Object),
        [eTutorial.PlayPropRainbow] = new(0, 0, 348, 142, 535, 627, Direction.None, "Let's play!", play),
        [eTutorial.Cups] = new(0, 180, 285, 285, -215, 64, Direction.Down, "Match next to the <color=#00ADF0ff>Tea</color> to collect it!"),
        [eTutorial.Hammer_Booster] = new(0, 0, 170, 170, 0, 439, Direction.None, "The <color=#00ADF0ff>Hammer</color> clears any tile you want without spending a move.",
            static () => LevelBottomBar.Current?.GetItem(PropsType.Spoon)),
        [eTutorial.MiceAndFrames] = new(0, 229, 285, 285, -38, 124, Direction.Down, "Match next to the wind-up <color=#00ADF0ff>Mouse</color>!"),
        [eTutorial.RocketVH_Booster] = new(0, 0, 170, 170, 0, 439, Direction.None, "The <color=#00ADF0ff>Cross Drill</color> clears a cross around any tile you want without spending a move.",
            static () => LevelBottomBar.Current?.GetItem(PropsType.Cross)),
        [eTutorial.Rainbow_Booster] = new(0, 0, 170, 170, 0, 439, Direction.None, "The <color=#00ADF0ff>Rainbow Potion</color> clears all the pieces of any colour you want without spending a move.",
            static () => LevelBottomBar.Current?.GetItem(PropsType.ColorBomb)),
        [eTutorial.Rope] = new(-44.3f, 186, 185, 285, -60, 93, Direction.Right, "Match with the colour behind the <color=#00ADF0ff>Ropes</color> to break them free!"),
        [eTutorial.Teleport] = new(0, 3.1f, 1080, 175, -279, 578, Direction.None, "When a jelly falls into a ring, it appears somewhere else!"),
        [eTutorial.Clock] = new(0, 187, 285, 285, -38, 124, Direction.Down, "Match next to the <color=#00ADF0ff>Watches</color> to gain extra moves!"),
        [eTutorial.Wall] = new(0, 320, 470, 190, -44, 256, Direction.None, "These <color=#00ADF0ff>Walls</color> are tricky. Pieces cannot move through them."),
        [eTutorial.Foam] = new(0, -237.2f, 880, 395, 0, 578, Direction.None, "<color=#00ADF0ff>Foam</color> spreads with every move that clears none of it. Match next to it!"),
        [eTutorial.Mat] = new(0, -183, 1100, 475, 0, 578, Direction.None, "These <color=#00ADF0ff>Rugs</color> move the pieces on top of them every move."),
        [eTutorial.FreshPaint] = new(0, -41.8f, 470, 196.5f, -254, 578, Direction.None, "<color=#00ADF0ff>Fresh paint</color> changes the colour of the jellies on it."),
        [eTutorial.Mirror] = new(0, 180, 285, 285, 0, 86, Direction.Down, "<color=#00ADF0ff>Mirrors</color> become the same colour as any pieces matched next to them."),
        [eTutorial.PurplePillow] = new(0, 0, 0, 0, 0, 0, Direction.None, ""),
        [eTutorial.Ball] = new(0, 50, 285, 185, -254, 578, Direction.Up, "<color=#00ADF0ff>A Red Balloon</color>! Match it with red jellies to collect it!"),
    };
}
