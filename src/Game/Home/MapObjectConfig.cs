using System.Numerics;

namespace Tolmira;

/// <summary>A piece of furniture that a task does up. Its old look or its new one may be missing.</summary>
public class MapObjectConfig : Component
{
    const float FadeSeconds = 0.5f, HopSeconds = 0.16f;

    /// <summary>The old piece, before its task, and the new one, after it.</summary>
    public SceneObject? activeObject, inactiveObject;

    /// <summary>The figures of the piece, which play "Show" when the task is done and rest on "End" from then on.</summary>
    public List<Figure> objectActive = [];

    /// <summary>A thing that belongs to the old look, and leaves with the old piece.</summary>
    public SceneObject? linkedObject;

    public Vector3 positionCamera, positionCharacter, angleCharacter;

    /// <summary>The things that come together with the new piece.</summary>
    public readonly List<SceneObject> company = [];

    public Piece piece = null!;
    public MapObjectCollider? collider;

    /// <summary>The picture of the finished piece, or the only one there is.</summary>
    public Sprite? sprite;

    /// <summary>The middle and size of the piece's picture in the world: where dust and sparkles fly.</summary>
    public Vector3 Middle;
    public Vector2 Size;

    Vector3 ground;
    float lived = float.NegativeInfinity;

    public bool IsFinished { get; private set; }

    protected override void WhenCreated() => ground = Object.LocalPosition;

    /// <summary>False for walls and floors, which stay where they are when all others hop.</summary>
    public bool Stands => piece.Makeover != Makeover.Uncovers;

    /// <summary>The neighbour that comes with the piece, if any: the van with the mended fence, the balloon with the mast.</summary>
    public Neighbour? Neighbour => company.Select(static one => one.GetBelow<Neighbour>(inactive: true)).FirstOrDefault(static one => one.Exists);

    public void LoadAnimation() => objectActive = Object.GetAllBelow<Figure>(inactive: true);

    public void Show(bool finished)
    {
        IsFinished = finished;
        activeObject?.Active = !finished;
        inactiveObject?.Active = finished;
        linkedObject?.Active = !finished;
        Accompany(finished);
        if (finished && inactiveObject is not null)
            Play("End");
        if (piece.IsRestless)
            Live();
    }

    /// <summary>Lets the old piece make way for the new one before the player's eyes, because the task is paid.</summary>
    public void Change(eTypeTask type)
    {
        IsFinished = true;
        CallAfter(PieceFigure.Ducked, () => linkedObject?.Active = false);
        switch (type)
        {
            case eTypeTask.Remove:
                Play("Show");
                break;
            case eTypeTask.Clean:
                inactiveObject?.Active = true;              // lies below what fades
                foreach (var picture in activeObject?.GetAllBelow<WorldImage>() ?? [])
                    picture.FadeTo(0, FadeSeconds).With(PaintBand.Late).Then(() => activeObject!.Active = false);
                break;
            case eTypeTask.Build or eTypeTask.Fix:
                activeObject?.Active = false;
                goto case eTypeTask.Active;
            case eTypeTask.Active:
                inactiveObject?.Active = true;
                Play("Show");
                break;
        }
    }

    public void Accompany(bool comes)
    {
        foreach (var one in company)
            one.Active = comes;
    }

    /// <summary>Lets the piece jump up a little, because of what happens beside it.</summary>
    public void Hop(float after, float pixels = 6)
    {
        if (!Stands)
            return;
        Tween.StopAll(Object);
        Tween.Run(Object, HopSeconds, share => Object.LocalPosition = ground + new Vector3(0, pixels / 100 * share, 0)).After(after).ThereAndBack();
    }

    /// <summary>Plays the piece's own motion once. Answers false if the piece has none now, never rests, or has only just played it.</summary>
    public bool LiveAWhile(float rest = Lives.Round)
    {
        if (!piece.IsAlive || piece.IsRestless || IsFinished == (piece.Makeover == Makeover.Goes) || Clock.Now < lived + Lives.Round + rest)
            return false;
        Live();
        return true;
    }

    /// <summary>Plays the piece's own motion once, or from now on if it never rests.</summary>
    public void Live()
    {
        lived = Clock.Now;
        foreach (var figure in objectActive)
            figure.Play("Live", piece.IsRestless, track: 1);
    }

    void Play(string motion)
    {
        foreach (var figure in objectActive)
        {
            figure.Clear(track: 1);                         // a piece that ducks or drops doesn't play its own motion meanwhile
            figure.Play(figure.Has(motion) ? motion : motion.ToLowerInvariant());
        }
    }
}
