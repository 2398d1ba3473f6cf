namespace Tolmira;

/// <summary>A generator of the older kind, and the maker of a level's gifts: a weighted list of pieces with colour weights.</summary>
public class GeneratorModel
{
    const int MAX_RECURSION = 3;

    /// <summary>How many colours serve where no weights are given: red to brown.</summary>
    const int CommonColors = 6;

    readonly GeneratorConfig conf;
    readonly int loopRound, loopStart;
    readonly List<GenerateElementModel> elementModels = [];
    int? lastTurn;
    int lastColorIndex = -1;

    public int generatorId { get; }
    public bool isGift => conf.isGift;

    public GeneratorModel() : this(new())
    {
    }

    public GeneratorModel(GeneratorConfig conf)
    {
        this.conf = conf;
        generatorId = conf.generatorId;
        loopRound = conf.loopRound;
        loopStart = conf.loopStart;
        elementModels.AddRange((conf.elements ?? []).Select(element => new GenerateElementModel(element)));
    }

    public ElementModel? GenerateElement()
    {
        var step = Engine.s_instance?.round.step ?? 0;
        if (loopRound > 0 && !IsTurn(step))
            return null;
        var weights = elementModels.ConvertAll(element => AI.Instance.CanGenerateType(element.type) ? element.weight : 0);
        if (weights.TrueForAll(weight => weight == 0))
            return null;
        var picked = elementModels[MathUtil.RandomByWeight(weights)];
        var colors = picked.colorWeights?.ToArray() ?? EvenColors();
        if (picked.type == ElementType.MusicNote)
            AI.Instance.CanGenerateMusic(colors);
        lastColorIndex = GenRandomColor(colors, lastColorIndex, 0);
        AI.Instance.RecodeCreate(picked.type, step);
        var isTough = picked.type == ElementType.FireWork || (picked.type == ElementType.Bomb && picked.subType == (int)BombType.Square);
        return ElementModel.Create(picked.type, picked.subType, (ElementColor)(lastColorIndex + 1), isTough ? 2 : 1);
    }

    /// <summary>A jelly of any colour from red to popcorn, whatever the level's weights say.</summary>
    internal static ElementModel GenerateDefaultElement() =>
        ElementModel.CreateJelly((ElementColor)Chance.Int((int)ElementColor.Red, (int)ElementColor.Popcorn + 1));

    /// <summary>Draws the index of a colour by weight. The forbidden one is drawn again a few times, so it comes up seldom, not never.</summary>
    public int GenRandomColor(int[] colorWeights, int forbidden, int depth)
    {
        var index = MathUtil.RandomByWeight(colorWeights);
        for (; index == forbidden && depth <= MAX_RECURSION && Chance.Int(-10, 10) <= 5; depth++)
            index = MathUtil.RandomByWeight(colorWeights);
        return index;
    }

    /// <summary>Makes the generator drop nothing but jellies, each of its common colours as often as the others.</summary>
    internal void AverageJellyColor()
    {
        foreach (var element in elementModels)
        {
            if (element.type != ElementType.Jelly)
                (element.type, element.subType, element.weight) = (ElementType.Jelly, 0, 1000);
            for (var i = 0; i < element.colorWeights?.Length; i++)
                element.colorWeights[i] = i < CommonColors && element.colorWeights[i] != 0 ? 1000 : 0;
        }
    }

    /// <summary>Adds the first common colour that is missing to each kind of piece.</summary>
    internal void AddExtraCorlor()
    {
        foreach (var element in elementModels)
            if (element.colorWeights?.Take(CommonColors).ToList().IndexOf(0) is >= 0 and var missing)
                element.colorWeights[missing] = 1000;
    }

    /// <summary>Whether a piece is due: one every <see cref="loopRound"/> rounds, from round <see cref="loopStart"/> on.</summary>
    bool IsTurn(int step)
    {
        if (step < loopStart || (step - loopStart) % loopRound != 0 || step == lastTurn)
            return false;
        lastTurn = step;
        return true;
    }

    /// <summary>Equal weights for the common colours, for generators and levels that give none.</summary>
    public static int[] EvenColors() => [.. Enumerable.Range(0, LevelGenerateWeightConfig.Colors).Select(index => index < CommonColors ? 1000 : 0)];
}
