using System.Numerics;
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>
/// The panel for those who draw levels and look for faults. It lies over the level that is played and shows the layers of its board, what a press
/// does, and all that the model answers about the pressed cell. A long press opens the settings of what lies on top in a cell. F3 opens and closes
/// the panel.
/// </summary>
public sealed class BoardPanel : Component
{
    const float Side = 400, ButtonWidth = 186, ButtonHeight = 36;
    const int Answers = 26;

    static readonly StageLocal<BoardPanel?> current = new();

    /// <summary>The panel's buttons that work at once, on the whole board.</summary>
    static readonly (string Words, Action<BoardPanel> Does)[] actions =
    [
        ("Best swap", static _ => ShowBestSwap()),
        ("Mix", static _ => BoardTool.Run(new InspectBeforeGame(Engine.Instance.grid))),
        ("Arrows", static panel => panel.ShowArrows()),
        ("A gift", static _ => MakeGift()),
        ("Balloons rise", static _ => LetBalloonsRise()),
        ("Whole board", static panel => panel.whole.Switch(LevelController.Current!)),
        ("Next part", static _ => LevelController.Current?.gridCamera.UpdateForScreenShot()),
        ("Tour", static _ => ShowTour()),
        ("Halt the round", static _ => Engine.Instance.setCheatRoundEnd()),
        ("Misplaced?", static _ => Engine.Instance.PrintCellsWithBadElem()),
        ("Opening colours", static _ => PrintOpening()),
        ("Even colours", static _ => SwitchColours()),
        ("Rules", static _ => SwitchRules()),
        ("Touches", static panel => panel.SwitchTouches()),
        ("Score", static _ => CountScore()),
        ("One more colour", static _ => LevelController.Current!.level.AddExtraColors()),
        ("Colours alike", static _ => LevelController.Current!.level.AverageColors()),
        ("Dye", static _ => Dye()),
    ];

    static readonly string[] touches = ["All touches", "No long press", "Boosters only", "No touches"];
    static readonly string[] counted = [nameof(ModelPropKey.LevelStars), nameof(ModelPropKey.LevelScore)];

    readonly List<Image> toolButtons = [];
    SceneObject sides = null!, buttons = null!, layerList = null!, presses = null!;
    PropertyLayersView layersView = null!;
    PieceSettings settings = null!;
    TreeView answers = null!;
    Text rulesTxt = null!, touchesTxt = null!, scoreTxt = null!;
    int allowed;                                // place of the current choice in touches
    BoardLayers? layers;
    WholeBoard whole = new();
    BoardTool? tool;
    CellModel? from;
    DirectionGuide? arrows;

    public static void Open()
    {
        if (!current.Value.Exists)
            SceneObject.Build(Layout);
    }

    public static void Toggle()
    {
        if (current.Value.Living is { } open)
            open.Object.Destroy();
        else
            Open();
    }

    static SceneObject Layout()
    {
        var panel = new BoardPanel();
        var ground = new Image { Color = Hex(0xfdf0d9, 0.95f) };
        return Layer("Board tool",
            Layer("Sides",
                Layer("Presses").With(new Image { Color = White with { A = 0 } }).With(new BoardPresses(panel.Press, panel.OpenSettings))
                    .Take(out panel.presses),
                EditorPressProgress.Layout(),
                Box("Left", Side, 1080,
                    PropertyLayersView.Layout().Take(out panel.layersView).Take(out panel.layerList).At(Top),
                    panel.Buttons()).With(ground).At(Left, Side / 2, 0),
                TreeView.Layout(Side, Answers).Take(out panel.answers).At(Right, -Side / 2, 0),
                PieceSettings.Layout().Take(out panel.settings).At(BottomLeft, Side / 2, 224)).Take(out panel.sides))
            .With(new Canvas { Layer = "UILoading", Order = 10 }).With(panel);
    }

    SceneObject Buttons()
    {
        buttons = Box("Buttons", Side, 0);
        foreach (var tool in BoardTool.All)
            toolButtons.Add(AddButton(tool.Name, () => Choose(tool)).Get<Image>()!);
        foreach (var (words, does) in actions)
            AddButton(words, () => does(this));
        (rulesTxt, touchesTxt, scoreTxt) = (WordsOf("Rules"), WordsOf("Touches"), WordsOf("Score"));
        return buttons;

        Text WordsOf(string button) => buttons.Child(button)!.GetBelow<Text>(inactive: true)!;
    }

    SceneObject AddButton(string words, Action clicked)
    {
        var (button, at) = (new Button(), buttons.ChildCount);
        button.Clicked += clicked;
        var face = Box(words, ButtonWidth, ButtonHeight - 4, Words(words, 25, width: ButtonWidth - 12, shrinks: true).At(0, 0)).With(new Image()).With(button);
        buttons.Add(face.At(Top, (at % 2 * 2 - 1) * (ButtonWidth + 6) / 2, -(at / 2 + 0.5f) * ButtonHeight));
        return face;
    }

    protected override void WhenCreated()
    {
        current.Value = this;
        Object.Keep();
        EventManager.RegisterEvent(LevelController.LEVEL_DOSTART_EVENT, Show);
        EventManager.RegisterEvent(LevelController.LEVEL_DESTROY_EVENT, Hide);
        foreach (var key in counted)
            ModelBinder.BindProp(key, ShowScore);
        Show();
    }

    protected override void WhenDestroyed()
    {
        if (ModelBinder.IsInstantiated)
            foreach (var key in counted)
                ModelBinder.UnbindProp(key, ShowScore);
        EventManager.UnregisterEvent(LevelController.LEVEL_DOSTART_EVENT, Show);
        EventManager.UnregisterEvent(LevelController.LEVEL_DESTROY_EVENT, Hide);
    }

    void Show()
    {
        sides.Active = LevelController.Current is { currGridView: not null };
        if (!sides.Active)
            return;
        layers = new(LevelController.Current!.currGridView!);
        layers.Fill(layersView);
        var height = layerList.Get<LayoutRect>()!.Size.Y;
        layerList.At(Top, 0, -height / 2 - 4);
        buttons.At(Top, 0, -height - 16);
        rulesTxt.Value = $"Rules {GameConfig.JOV_TYPE}";
        (allowed, touchesTxt.Value, scoreTxt.Value) = (0, touches[0], "Score");
        Choose(null);
    }

    void Hide()
    {
        settings.Close();
        (sides.Active, from, arrows, whole) = (false, null, null, new());
    }

    /// <summary>Chooses what a press on a cell does. With no tool, or the same one again, presses play the level.</summary>
    void Choose(BoardTool? chosen)
    {
        (tool, from) = (chosen == tool ? null : chosen, null);
        for (var i = 0; i < toolButtons.Count; i++)
            toolButtons[i].Color = BoardTool.All[i] == tool ? Hex(0xa7dd8b) : White;
        presses.Active = tool is not null;
    }

    void Press(CellModel cell)
    {
        if (tool is { IsWay: true } && from is null)
            from = cell;
        else
        {
            tool?.Use(from ?? cell, cell);
            from = null;
        }
        answers.Show(BoardAnswers.About(cell, LevelController.Current!));
    }

    /// <summary>Opens the settings of what lies on top in a cell, of the layers that can be seen and changed.</summary>
    void OpenSettings(CellModel cell)
    {
        var (play, row, col) = (LevelController.Current!, cell.row, cell.col);
        ItemView?[] views = [play.GetObstacleView(row, col), play.GetElementView(row, col), play.GetAdditionView(row, col)];
        if (Array.Find(views, view => view.Exists && layers!.IsOpen(view)) is { } top)
            settings.Open(top);
    }

    /// <summary>Shows the best swap as a hint, and tells of all on the console.</summary>
    static void ShowBestSwap()
    {
        if (Engine.Instance.GetAllSwapablePairs(Engine.Instance.grid.activeRange) is not { } swaps)
            return;
        foreach (var swap in swaps)
            Log.Write(LogKind.Info, swap.ToString());
        LevelController.Current!.ShowSwapHintAnim(swaps[0]);
    }

    /// <summary>Moves the camera as it moves before play, and then back to where play is.</summary>
    static void ShowTour()
    {
        if (LevelController.Current is not { level.currentGrid: { cameraInfo: { HasPreview: true } track } board, gridCamera: var camera } play
            || !play.IsOperatable(true))
            return;
        var here = track.curCameraTarget;
        camera.LookAtGridInitPoint(board);
        camera.LookAtSequenceExceptFirst(track.cameraSequenceLevelBegin);
        camera.MoveCompleteEventLevelBegin += GoBack;

        void GoBack(Vector3 end)
        {
            camera.MoveCompleteEventLevelBegin -= GoBack;
            camera.LookAt(here, immediately: false);
        }
    }

    /// <summary>Puts a gift on the board, if the level has a generator for gifts: few have.</summary>
    static void MakeGift()
    {
        if (LevelController.Current!.level.giftGenerator is not null)
            Engine.Instance.GiftComplex();
    }

    /// <summary>Lets the balloons rise now. One that can't rise straight changes places with a piece that could slide in from the side.</summary>
    static void LetBalloonsRise()
    {
        Engine.Instance.isStable = false;
        Engine.Instance.MoveClimbers(includeSideMove: true);
    }

    /// <summary>Tells on the console how the colours of the opening board were found.</summary>
    static void PrintOpening()
    {
        if (Engine.Instance.OpeningGraph is not { } graph)
            return;
        Log.Write(LogKind.Info, graph.Print("Colours that each piece could still get:", beSimple: true));
        Log.Write(LogKind.Info, graph.Print("Place, colour and colours left:", beSimple: false));
        Log.Write(LogKind.Info, graph.PrintColorPool());
    }

    void ShowArrows()
    {
        if (!arrows.Exists)
        {
            LevelController.Current!.board.Add(new SceneObject("Directions") { (arrows = new DirectionGuide()) });
            arrows.Pause();
        }
        arrows.CheatShowDirection();
    }

    /// <summary>Gives the level even weights for the colours of its opening board, or takes its weights away, and begins it anew.</summary>
    static void SwitchColours()
    {
        var play = LevelController.Current!;
        play.conf.seeds?.ForEach(static seed => (seed.initUnmatchConf ??= new(null)).Add());
        GameManager.Instance.GotoLevelScene(play.level.id);
    }

    /// <summary>Forbids the next kind of touches, as lessons can, or allows all again.</summary>
    void SwitchTouches()
    {
        allowed = (allowed + 1) % touches.Length;
        touchesTxt.Value = touches[allowed];
        var play = LevelController.Current!;
        (play.TutorReferenceCount, play.MustUsePropWhenShowTutor, play.IsShowTutor) = (allowed == 1 ? 1 : 0, allowed == 2, allowed == 3);
    }

    /// <summary>Tells the level what the top bar has counted so far.</summary>
    static void CountScore()
    {
        if (LevelTopBar.Current is { } bar)
            (LevelController.Current!.level.stars, LevelController.Current.level.score) = (bar.getStar(), bar.Score);
    }

    void ShowScore(object? value)
    {
        if (LevelController.Current is { level: var level })
            scoreTxt.Value = $"{level.score}, {level.stars} stars";
    }

    /// <summary>Gives colourless jellies a colour; a long press can make such.</summary>
    static void Dye()
    {
        var play = LevelController.Current!;
        List<CellModel> pale = [.. Engine.Instance.grid.ActiveCells().Where(static cell => cell.element is { color: ElementColor.None })];
        play.level.CheckColorForCells(Engine.Instance.grid);
        foreach (var cell in pale.Where(static cell => cell.element!.color != ElementColor.None))
            play.GetElementView(cell.row, cell.col)?.UpdateView();
    }

    /// <summary>Switches to the other variant of the rules. Pieces keep the rules that they were made by, so the level begins anew.</summary>
    static void SwitchRules()
    {
        GameConfig.JOV_TYPE = 1 - GameConfig.JOV_TYPE;
        GameManager.Instance.GotoLevelScene(LevelController.Current!.level.id);
    }
}
