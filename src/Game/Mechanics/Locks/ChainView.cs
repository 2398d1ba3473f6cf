namespace Tolmira;

/// <summary>One part of a chain: over a cell, or the link between two cells.</summary>
public sealed class ChainView(Figure anim, ElementColor color, bool turned, bool isLink)
{
    const float Breaks = 0.4f;

    readonly int type = isLink ? 1 : 2;
    bool isBroken;

    public Figure anim { get; } = anim;

    public void Init()
    {
        anim.Skin = $"ColorChain_{(int)color}";
        anim.Rest(slotsOnly: true);
        anim.Object.LocalAngles = new(0, 0, turned ? 90 : 0);
        anim.Play($"still_{type}");
    }

    public void PlayShakeAnim(bool toLeft)
    {
        if (!isBroken)
            anim.Play($"shake{type}{Side(toLeft)}");
    }

    /// <summary>Breaks this part of the chain, unless it is broken already.</summary>
    public void PlayBreakAnim(bool toLeft)
    {
        if (isBroken)
            return;
        isBroken = true;
        anim.Play($"break{type}{Side(toLeft)}");
        SoundManager.Instance?.BreakChain();
        var place = anim.Object.LocalPosition;
        EffectController.Current?.Show("Chain/chain_break", place.Y, place.X, 1);
        anim.Object.RunActions(new TolmiraDelayTime(Breaks), new TolmiraCallFunc(() => anim.Object.Active = false));
    }

    /// <summary>Shakes this part of the chain and the links beside it, while a carpet rolls in below.</summary>
    public void ShowJump(bool toLeft, GridPosition pos)
    {
        PlayShakeAnim(!toLeft);
        var chains = Engine.Instance.currGridView?.chainController;
        foreach (var side in Engine.SIDE_DIRECTIONS)
            if (side.X != (toLeft ? 1 : -1))
                chains?.GetChainViewByPos(pos, pos.Add((int)side.Y, (int)side.X))?.PlayShakeAnim(side.X + side.Y < 0);
    }

    static string Side(bool toLeft) => toLeft ? "_l" : "_r";
}
