namespace Tolmira;

static class WeightedPick
{
    /// <summary>An index by weight; the last one when nothing weighs anything, −1 for an empty list.</summary>
    public static int Index(IReadOnlyList<int> weights)
    {
        var rest = Chance.Int(0, weights.Sum());
        for (var i = 0; i < weights.Count; rest -= weights[i++])
            if (rest < weights[i])
                return i;
        return weights.Count - 1;
    }
}
