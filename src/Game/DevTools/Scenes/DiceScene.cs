using static Tolmira.Kit;

namespace Tolmira;

/// <summary>A test page that counts what the sources of chance throw: a broken one is seen at once.</summary>
static class DiceScene
{
    const int Throws = 4000, Steps = 16;
    const float Width = 470, Height = 210, Bar = 25, Highest = 130;

    static readonly StageLocal<TolmiraFastRandom> fast = new(static () => new());
    static readonly byte[] bytes = new byte[6];
    static readonly int[] cards = new int[Steps], hand = new int[3];

    /// <summary>The sources of chance, each of which gives a number from 0 up to below 1.</summary>
    static readonly (string Name, Func<float> Throw)[] dice =
    [
        ("Of the stage", static () => Chance.Int(0, Steps) / (float)Steps),
        ("Of the library: 0 to 1", static () => TolmiraRandom.Float_0_1()),
        ("… −1 to 1", static () => (TolmiraRandom.Float_Minus1_1() + 1) / 2),
        ("Two dice added", static () => (TolmiraRandom.GetRandomInt(0, 7) + TolmiraRandom.Next(0, 8)) / (float)Steps),
        ("By weight: 1, 2, 3, 4", static () => MathUtil.RandomByWeight([1, 2, 3, 4]) / 4f),
        ("Three cards of 16", static () =>
        {
            for (var i = 0; i < cards.Length; i++) cards[i] = i;
            MathUtil.RandomGetMFromN(cards, hand);
            return hand[^1] / (float)Steps;
        }),
        ("Fast ones: 0 to 1", static () => (float)fast.Value.NextDouble()),
        ("… whole numbers", static () => fast.Value.Next() / (float)int.MaxValue),
        ("… bytes", static () =>
        {
            fast.Value.NextBytes(bytes);
            return bytes[^1] / 256f;
        }),
        ("… four coins", static () => Enumerable.Range(0, 4).Count(static _ => fast.Value.NextBool()) / 5f),
    ];

    public static readonly TestScene Dice = new("Dice", static () => Box("Dice", 0, 0, [.. dice.Select(static (one, at) => Place(one.Name, at))]))
    {
        ["Each is thrown 4000 times"] = Throw,
        ["With seed 7: always the same"] = static scene =>
        {
            TolmiraRandom.Randomize(7);
            fast.Value = new(7);
            Throw(scene);
        },
    };

    static SceneObject Place(string name, int at) =>
        Box(name, Width, Height, Words(name, 30).At(0, -90), Box("Bars", 0, 0, [.. Enumerable.Range(0, Steps).Select(static step =>
            Box("Bar", Bar - 3, 0).With(new Image { Color = Hex(0x4c8a2b), Catches = false }).At((step - (Steps - 1) / 2f) * Bar, -70))]))
        .At((at % 3 - 1) * Width, 320 - at / 3 * Height);

    static void Throw(TestScene scene)
    {
        foreach (var (name, one) in dice)
        {
            var counts = new int[Steps];
            for (var i = 0; i < Throws; i++) counts[(int)Math.Min(one() * Steps, Steps - 1)]++;
            var bars = scene.Page.Child(name + "/Bars")!;
            for (var step = 0; step < Steps; step++)
            {
                var bar = bars.Child(step).Get<LayoutRect>()!;
                bar.Pivot = new(0.5f, 0);
                bar.SizeOffset = new(Bar - 3, Highest * counts[step] / counts.Max());
            }
        }
    }
}
