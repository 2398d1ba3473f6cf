using System.Numerics;

namespace Tolmira;

/// <summary>Lets a piece of furniture answer a tap.</summary>
public class MapObjectCollider : Component
{
    /// <summary>The event that each tapped figure is sent.</summary>
    public const string CLICKED = "MapObjectCollider.CLICKED";

    static readonly string[] answers = ["Click", "click"];

    public Figure[] objectClicked = [];

    /// <summary>The name by which lines and sounds are found: the room and the piece, like "hall/clock", or who it is, like "cat".</summary>
    public string Name = "";

    public int Order => objectClicked is [var first, ..] ? first.Order : int.MinValue;

    public bool Covers(Vector3 point)
    {
        foreach (var figure in objectClicked)
            if (figure.Object.ActiveInScene && figure.Covers(new(point.X, point.Y)))
                return true;
        return false;
    }

    /// <summary>Lets the figures answer a tap, and tells whoever listens to them.</summary>
    public void Activion()
    {
        foreach (var figure in objectClicked)
        {
            if (Array.Find(answers, figure.Has) is { } answer)
                figure.Play(answer);
            EventManager.ExecuteEvent(figure, CLICKED);
        }
    }
}
