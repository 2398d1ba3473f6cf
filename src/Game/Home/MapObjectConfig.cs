using System.Numerics;

namespace Tolmira;

/// <summary>A piece of furniture that a task does up. Each of its views may be missing.</summary>
public class MapObjectConfig : Component
{
    const float FadeSeconds = 0.5f;

    /// <summary>Before and after its task, and what goes with the old one.</summary>
    public SceneObject? activeObject, inactiveObject, linkedObject;

    /// <summary>They play "Show" when the task is done, and rest on "End" from then on.</summary>
    public List<Figure> objectActive = [];

    public Vector3 positionCamera, positionCharacter, angleCharacter;

    /// <summary>Of its picture: where dust and sparkles fly.</summary>
    public Vector3 Middle;

    public void LoadAnimation() => objectActive = Object.GetAllBelow<Figure>(inactive: true);

    public void Show(bool finished)
    {
        activeObject?.Active = !finished;
        inactiveObject?.Active = finished;
        if (!finished)
            return;
        linkedObject?.Active = false;
        if (inactiveObject is not null)
            Play("End");
    }

    /// <summary>The task is paid: the old makes way for the new before the player's eyes.</summary>
    public void Change(eTypeTask type)
    {
        switch (type)
        {
            case eTypeTask.Remove:
                linkedObject?.Active = false;
                Play("Show");
                break;
            case eTypeTask.Clean:
                inactiveObject?.Active = true;              // lies below what fades
                foreach (var picture in activeObject?.GetAllBelow<WorldImage>() ?? [])
                    picture.FadeTo(0, FadeSeconds).Then(() => activeObject!.Active = false);
                break;
            case eTypeTask.Build or eTypeTask.Fix:
                linkedObject?.Active = false;
                activeObject?.Active = false;
                goto case eTypeTask.Active;
            case eTypeTask.Active:
                inactiveObject?.Active = true;
                Play("Show");
                break;
        }
    }

    void Play(string motion)
    {
        foreach (var figure in objectActive)
            figure.Play(figure.Has(motion) ? motion : motion.ToLowerInvariant());
    }
}
