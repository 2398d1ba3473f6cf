using System.Numerics;

namespace Tolmira;

/// <summary>
/// The view of one board item: a holder on the item's cell with a borrowed figure inside. It does not watch its model;
/// the engine and its commands say when it shows a change.
/// </summary>
public class ItemView : Component
{
    static readonly (Vector2 direction, string suffix)[] Suffixes =
    [
        (new(0, 1), "_u"), (new(1, 0), "_r"), (new(0, -1), "_d"), (new(-1, 0), "_l"),
        (DirectionUtil.v2LeftUp, "_lu"), (DirectionUtil.v2RightUp, "_ru"), (DirectionUtil.v2LeftDown, "_ld"), (DirectionUtil.v2RightDown, "_rd"),
    ];

    ItemModel _model = null!;
    Figure? _anim;
    Mask? mask;
    bool isShaking;

    /// <summary>The object that the view has borrowed from a pool: it goes back when the view is destroyed.</summary>
    public SceneObject? pooledObj { get; set; }

    /// <summary>What jumps and shakes, so that the view itself stays on its cell.</summary>
    public SceneObject? childNode { get; set; }
    public Vector3 childNodeInitLocalPos { get; private set; }
    public Vector3 childNOdeInitLocalScale { get; set; }

    /// <summary>How far a shake or a hop has moved the figure away from the view's own place, in the world.</summary>
    public Vector3 Displacement => childNode.Exists ? Object.ToWorld(childNode.LocalPosition - childNodeInitLocalPos) - Object.Position : default;

    /// <summary>Whether a smooth layer counts the view at the corner between cells from which it lies up and to the left.</summary>
    public bool leftUpActive { get; set; } = true;
    public bool leftDownActive { get; set; } = true;
    public bool rightUpActive { get; set; } = true;
    public bool rightDownActive { get; set; } = true;

    /// <summary>How much is added to the depth of the view's cell.</summary>
    public float zOffset { get; set; }

    public int row => model.row;
    public int col => model.col;

    /// <summary>Whether the board has let go of the view, though it exists until the frame ends.</summary>
    public bool IsReleased { get; internal set; }

    /// <summary>The board that shows the view.</summary>
    public Grid? Board { get; private set; }

    public CellModel? Cell => Board?.model.GetCellAt(row, col);

    /// <summary>The item that the view shows. Setting it, even to the one it has, shows the item from the start.</summary>
    public ItemModel model
    {
        get => _model;
        set
        {
            _model = value;
            InitView();
            UpdateView();
            PostInitView();
        }
    }

    public Figure? anim
    {
        get
        {
            if (!_anim.Exists && Object.Exists && Object.GetBelow<Figure>(inactive: true) is { } found)
            {
                _anim = found;
                found.Completed += OnAnimCompleteDelegate;
            }
            return _anim;
        }
    }

    public virtual void InitView()
    {
        if (LevelController.Current?.currGridView is { } board)
            UpdateHolder(board);
        // A borrowed figure still wears what it wore last; kinds without a skin of their own would keep it.
        anim?.Skin = anim.FirstSkin;
        if (pooledObj != Object && Object.ChildCount > 0)           // a figure that brings its view has only parts of itself below it
        {
            childNode = Object.Child(0);
            childNodeInitLocalPos = childNode.LocalPosition;
            childNOdeInitLocalScale = childNode.LocalScale;
        }
        leftUpActive = leftDownActive = rightUpActive = rightDownActive = true;
        isShaking = false;
    }

    public virtual void PostInitView() { }

    public virtual void UpdateView() => UpdateAnimSkin(null, false, 0);

    public virtual void UpdateAnimSkin(string? animName, bool loop, float startTime)
    {
        if (model.isDead)
            Object.Active = false;
    }

    /// <summary>Puts the view into its layer of the board.</summary>
    public virtual void UpdateHolder(Grid grid) => Board = grid;

    public virtual void AdjustZOrder(Grid grid) => TransformUtil.SetPositionZ(Object, grid.GetZOrder(row, col) + zOffset);

    public virtual void ResetPosition() => TransformUtil.SetPositionXY(Object, col, row);

    /// <summary>Called when the model's hit points have changed.</summary>
    public virtual void OnHPChange()
    {
        if (model.isDead)
            DestroySelf();
        else
            UpdateView();
    }

    /// <summary>Sends the item to the level target that it counted for, if any. False when nothing flies.</summary>
    public virtual bool ShowCollectAnim(TargetModel? target) => false;

    public virtual void OnAnimCompleteDelegate(Track track) { }

    /// <summary>Lets go of the figure, which may belong to another view soon; nothing planned reaches it any more.</summary>
    public virtual void OnRecycled()
    {
        LeaveFigure();
        this.StopAllActions();
        StopRoutines();
        if (childNode.Exists)
        {
            childNode.StopAllActions();
            childNode.LocalPosition = childNodeInitLocalPos;
            childNode.LocalScale = childNOdeInitLocalScale;
        }
        childNode = null;
    }

    /// <summary>
    /// Lets go of the figure: a copy that has flown ends without the board, and its figure may have found a new view in the same frame.
    /// </summary>
    protected override void WhenDestroyed() => LeaveFigure();

    public void DestroySelf() => (Board.Living ?? LevelController.Current?.currGridView)?.DestroyItem(this);

    /// <summary>Shows only what lies in this part of the board; null shows the whole view again.</summary>
    public void ShowOnlyInside(Rect? area)
    {
        if (area is null && mask is null)
            return;
        mask ??= Object.Add(new Mask());
        mask.Frame = Board.Living?.Object;
        mask.Area = area;
        mask.Enabled = area is not null;
    }

    public void SetAnimSkin(string? skinName, string? animName, bool loop, float startTime)
    {
        if (skinName is null || anim is not { } figure)
            return;
        figure.Skin = skinName;
        figure.Rest(slotsOnly: true);
        figure.Refresh();
        if (animName is not null)
            ShowAnim(animName, loop: loop, startTime: startTime);
    }

    public void ShowAnim(string animName, bool loop = false, float startTime = 0, bool setUpPose = true)
    {
        if (anim is not { } figure || !figure.CanPlay(animName))
            return;
        figure.Clear();
        if (setUpPose)
            figure.Rest();
        figure.Play(animName, loop);
        if (startTime > 0)
            figure.Advance(startTime);
    }

    /// <summary>Shakes the figure, because something burst next to the item.</summary>
    public void ShakeSlightly(ElementShakeInfo[] steps) => Shake(childNode, steps);

    /// <summary>Shakes the figure to show that the item can't be moved, or the whole view where the two are one object.</summary>
    public void ShakeWholly(ElementShakeInfo[] steps) => Shake(childNode.Living ?? Object, steps);

    void Shake(SceneObject? shaken, ElementShakeInfo[] steps)
    {
        if (!shaken.Exists || isShaking)
            return;
        isShaking = true;
        shaken.RunActions([
            .. steps.Select(static step => new TolmiraMoveBy(step.time, new(step.direction, 0))),
            new TolmiraCallFunc(() => isShaking = false),
        ]);
    }

    /// <summary>Queues a motion after the running one, or with a delay so many seconds from now.</summary>
    public void AddAnim(string animName, bool loop, float delay) => anim?.Queue(animName, loop, delay);

    public void ResetAnim()
    {
        anim?.Clear();
        anim?.Rest();
    }

    /// <summary>The end of a motion's name that stands for a direction. Without sideways information diagonals count as up or down.</summary>
    public string GetDirectionalName(Vector2 direction, bool hasHorizontalInfo)
    {
        if (!hasHorizontalInfo && direction.X != 0 && direction.Y != 0)
            direction.X = 0;
        foreach (var (known, suffix) in Suffixes)
            if (DirectionUtil.AreSame(known, direction))
                return suffix;
        return "";
    }

    protected bool IsPlaying(string animName) => anim?.Current()?.Name == animName;

    void LeaveFigure()
    {
        if (_anim.Exists)
        {
            _anim.Completed -= OnAnimCompleteDelegate;
            _anim.Enabled = true;           // it may have stood still outside the board's window
        }
        _anim = null;
    }
}
