namespace Tolmira;

/// <summary>The pace of a board, on which the rules, the mechanics and what is seen of them agree. Lengths are cells, times seconds.</summary>
public partial class GameConfig
{
    /// <summary>How long two pieces take to change places, or to go back.</summary>
    public const float SWAP_TIME = 0.167f;

    /// <summary>How long a plain piece takes to go. Its cell takes no new piece meanwhile; some pieces and blasts keep theirs closed for longer.</summary>
    public const float ELIMINATE_TIME = 0.334f;

    /// <summary>The speed with which a piece begins to fall, its top speed, and its acceleration.</summary>
    public const float MOVE_SPEED = 3.3f, MOVE_SPEED_MAX = 18, MOVE_ACCELERATION = 28;

    /// <summary>How long the cell of such a piece takes no new piece after a hit.</summary>
    public const float FIREWORK_RECV_DELAY = 1.25f, FLYMOB_RECV_DELAY = 0.35f, ANTIQUEBOX_RECV_DELAY = 0.35f, MICEBOX_RECV_DELAY = 0.5f;

    /// <summary>How long a cell takes no new piece after an area blast.</summary>
    public const float SQUARE_EXPLODE_RECV_DELAY = 0.5f;

    /// <summary>How fast a line blast runs, and how long it lasts at least.</summary>
    public const float STRIPED_EXPLODE_SPEED = 19, STRIPED_EXPLODE_TIME = 0.4f;

    /// <summary>
    /// A colour bomb's waits: from trail to trail, from the last one's arrival to the first piece that goes, and from piece to piece where they go one
    /// by one.
    /// </summary>
    public const float COLOR_START_TRAIL_INTERVAL = 0.05f, COLOR_DELAY_TIME = 0.6f, COLOR_TRIGGER_INTERVAL = 0.2f;

    /// <summary>How fast the blast of two colour bombs spreads, and how long it lasts at least.</summary>
    public const float COLOR_COLOR_EXPLODE_SPEED = 12, COLOR_COLOR_EXPLODE_TIME = 1.2f;

    /// <summary>How fast honey splashes from its jar.</summary>
    public const float HONEYJAR_EXPLODE_SPEED = 8;

    /// <summary>How fast a belt carries its pieces on.</summary>
    public const float CONVEYOR_MOVE_SPEED = 6;

    /// <summary>How long a bubble takes to rise by a cell, which only developers see.</summary>
    public const float ANIM_BUBBLE_MOVE_TIME = 0.467f;

    /// <summary>How long a collected bubble flies to its target, which counts it on arrival.</summary>
    public const float ITEM_FLY_TO_TARGET = 0.8f;
}
