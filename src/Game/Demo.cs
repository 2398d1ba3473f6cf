using System.Numerics;

namespace Tolmira;

/// <summary>
/// A small scene that exercises the stage until there is a game: figures, particles, letters, a panel with buttons, sound.
/// Tap sweets to burst them.
/// </summary>
public static class Demo
{
    const float Cell = 1.14f;

    static readonly string[] colours = ["red", "blue", "green", "yellow", "purple", "pink", "brown"];
    static readonly Color white = new(1, 1, 1), brown = new(0.36f, 0.17f, 0.07f), night = new(0.14f, 0.22f, 0.44f);

    static readonly FigureData jelly = new(
        [new("foot", At: new(0, -0.45f)), new("body", "foot", At: new(0, 0.45f))],
        [new("body", "body", Shows: "jelly")],
        [.. colours.Select(colour => new Skin(colour).Put("body", "jelly", $"board/jelly-{colour}"))],
        [
            new Motion("drop", 0.55f)
                .Move("foot", null, Curve.Line((0, 3), (0.2f, 0)))
                .Scale("foot", Curve.Line((0, 0.95f), (0.2f, 0.95f), (0.28f, 1.12f), (0.4f, 0.96f), (0.55f, 1)), Curve.Line((0, 1.05f), (0.2f, 1.05f), (0.28f, 0.88f), (0.4f, 1.04f), (0.55f, 1))),
            new Motion("burst", 0.33f)
                .Scale("body", Curve.Line((0, 1), (0.07f, 1.12f), (0.33f, 0)), Curve.Line((0, 1), (0.07f, 1.12f), (0.33f, 0))),
            new Motion("hint", 0.9f).Turn("foot", Curve.Line((0, 0), (0.22f, 6), (0.66f, -6), (0.9f, 0))),
        ]);

    public static SceneObject[] Scene()
    {
        var score = new Text { Value = "0", Size = 64, Color = white, Outline = night };
        return
        [
            new("Camera", new(0, 0, -50)) { new Camera() },
            Kitchen(),
            Board(score),
            Interface(score),
            new("Music") { new SoundSource { Clip = Assets.Clip("Musics/music_match"), Loops = true, Volume = 0.5f }, new PlaysAtStart() },
        ];
    }

    static SceneObject Kitchen()
    {
        var kitchen = new SceneObject("Kitchen") { LocalScale = new(1.25f, 1.25f, 1) };
        kitchen.Add(new WorldImage { Sprite = Assets.Sprite("level/kitchen"), Order = -60 });
        return kitchen;
    }

    static SceneObject Board(Text score)
    {
        var board = new SceneObject("Board") { LocalScale = new(Cell, Cell, 1) };
        for (var row = 0; row < 9; row++)
            for (var column = 0; column < 9; column++)
            {
                var at = new Vector3(column - 4, row - 4, 0);
                board.Add(new SceneObject("Tile", at) { new WorldImage { Sprite = Tile((row + column) % 2), Order = -10 } });
                board.Add(new SceneObject("Jelly", at) {
                    new Figure { Data = jelly, FirstSkin = colours[(row * 5 + column * 3) % 6] },
                    new TouchArea { Size = Vector2.One }, new Sweet { score = score } });
            }
        return board;
    }

    static Sprite? Tile(int odd) => Assets.Texture("board/floor") is { } floor ? new(floor, new(3 + odd * 312, 3 + odd * 312, 100, 100), new(0.5f, 0.5f)) : null;

    static SceneObject Interface(Text score)
    {
        var panel = Panel();
        return new("UI")
        {
            new Canvas(), new LayoutRect(),
            new SceneObject("House") { At(new(0, 0.5f), new(190, 20), new(320, 780)), Picture("level/house") },
            new SceneObject("Score") { At(new(0, 0.5f), new(190, 80), new(260, 80)), score },
            new SceneObject("Coins") { At(new(1, 1), new(-330, -70), new(260, 84)), Picture("ui/counter"),
                new SceneObject("Coin") { At(new(0, 0.5f), new(10, 0), new(96, 96)), Picture("ui/coin") },
                new SceneObject("Number") { At(new(0.5f, 0.5f), new(10, 0), new(200, 80)), new Text { Value = "2000", Size = 46, Color = brown, Catches = false } } },
            PushButton("ui/button-round", new(1, 1), new(-90, -80), new(110, 110), "", () => panel.Active = true, sign: "ui/sign-menu"),
            panel,
        };
    }

    static SceneObject Panel()
    {
        SceneObject panel = null!;
        panel = new("Panel")
        {
            At(default, default, default, stretched: true), new Image { Color = new(0.16f, 0.06f, 0.19f, 0.6f) },
            new SceneObject("Sheet") { At(new(0.5f, 0.5f), default, new(820, 560)), Picture("ui/panel"), new Pops(),
                new SceneObject("Ribbon") { At(new(0.5f, 1), new(0, 0), new(640, 160)), Picture("ui/ribbon"),
                    new SceneObject("Title") { At(new(0.5f, 1), new(0, -62), new(500, 80)), new Text { Value = "Sweet day!", Size = 60, Outline = new(0.48f, 0.09f, 0.21f) } } },
                new SceneObject("Words") { At(new(0.5f, 0.5f), new(0, 40), new(620, 240)),
                    new Text { Value = "Tap the sweets to burst them. The <color=#F72F4CFF>red ones</color> are berries, the <color=#0F57C4FF>blue ones</color> are drops.", Size = 40, Color = brown } },
                PushButton("ui/button-green", new(0.5f, 0), new(0, 30), new(330, 120), "Play", () => panel.Active = false),
                PushButton("ui/button-close", new(1, 1), new(-20, -20), new(96, 96), "", () => panel.Active = false) },
        };
        return panel;
    }

    static SceneObject PushButton(string picture, Vector2 anchor, Vector2 at, Vector2 size, string words, Action clicked, string? sign = null)
    {
        var button = new PictureButton { normal = Assets.Sprite(picture), pressed = Assets.Sprite(picture + "-pressed") };
        button.Clicked += clicked;
        return new(words)
        {
            At(anchor, at, size), Picture(picture), button,
            new SceneObject("Words") { At(new(0.5f, 0.5f), new(0, 6), size), new Text { Value = words, Size = size.Y * 0.46f, Outline = new(0.11f, 0.36f, 0.07f), Catches = false } },
            new SceneObject("Sign") { At(new(0.5f, 0.5f), new(0, 4), size * 0.6f), new Image { Sprite = sign == null ? null : Assets.Sprite(sign), Color = white with { A = sign == null ? 0 : 1 }, Catches = false } },
        };
    }

    static LayoutRect At(Vector2 anchor, Vector2 at, Vector2 size, bool stretched = false) =>
        new() { AnchorLow = anchor, AnchorHigh = stretched ? Vector2.One : anchor, Anchored = at, SizeOffset = size };

    static Image Picture(string path) => new() { Sprite = Assets.Sprite(path) };

    static SceneObject Splash(string colour, Vector3 at) => new("Splash", at)
    {
        new Particles
        {
            Sprite = Assets.Sprite($"effects/drop-{colour}"), Layer = "AboveGrid", Burst = 7, Life = new(0.4f, 0.7f), Size = new(0.16f, 0.34f), Speed = new(2, 5),
            Radius = 0.2f, Pull = new(0, -12), Spin = new(-200, 200), SizeOverLife = Curve.Line((0, 1), (0.6f, 1), (1, 0)),
        },
        new SceneObject("Ring") { new Particles
        {
            Sprite = Assets.Sprite("effects/ring"), Layer = "AboveGrid", Material = light, Burst = 1, Life = new(0.35f, 0.35f), Size = new(1.8f, 1.8f),
            SizeOverLife = Curve.Line((0, 0.3f), (1, 1)), AlphaOverLife = Curve.Line((0, 0.9f), (1, 0)),
        } },
    };

    static readonly Material light = new("light") { Blend = Blend.Add };

    sealed class Sweet : Component, IEveryFrame
    {
        public required Text score;

        public void EveryFrame()
        {
            if (Input.Touches is not [{ Phase: TouchPhase.Began } touch, ..] || PointerModule.IsOver(touch.Finger)) return;
            if (TouchArea.At(new(Camera.Main!.ToWorld(touch.Position).X, Camera.Main.ToWorld(touch.Position).Y))?.Object == Object) Burst();
        }

        void Burst()
        {
            var figure = Object.Get<Figure>()!;
            if (figure.Current() is { Name: "burst" }) return;
            figure.Play("burst");
            Splash(figure.Skin, Object.Position).Destroy(1.5f);
            if (Assets.Clip("Match Base Ver 1") is { } plop) Scenes.Find<SoundSource>()?.PlayOnce(plop);
            score.Value = $"{int.Parse(score.Value) + 10}";
            CallAfter(0.5f, () =>
            {
                figure.Rest();
                figure.Skin = colours[Chance.Int(0, 6)];
                figure.Play("drop");
                figure.Refresh();
            });
        }
    }

    sealed class PictureButton : Button
    {
        public Sprite? normal, pressed;

        protected override void ShowState(ControlState state, bool instant)
        {
            Object.Get<Image>()!.Sprite = state == ControlState.Pressed ? pressed : normal;
            if (!instant) Object.ScaleTo(Vector3.One * (state == ControlState.Over ? 1.04f : 1), 0.1f);
        }
    }

    sealed class Pops : Component
    {
        protected override void WhenEnabled()
        {
            Object.LocalScale = Vector3.One * 0.6f;
            Object.ScaleTo(Vector3.One, 0.4f).With(Ease.OutBack);
        }
    }

    sealed class PlaysAtStart : Component
    {
        protected override void WhenStarted() => Object.Get<SoundSource>()!.Play();
    }
}
