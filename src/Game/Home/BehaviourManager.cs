using System.Numerics;

namespace Tolmira;

/// <summary>One thing that somebody in the house does.</summary>
public interface IBehaviour
{
    void Execute();
    void Interrupt();
    bool IsDone();
}

/// <summary>Lets somebody do one thing after the other: walk, strike a pose, say a line.</summary>
public class BehaviourManager : Component, IEveryFrame
{
    readonly Queue<IBehaviour> behaviours = [];
    IBehaviour? curBehaviour;

    bool IsFree => curBehaviour?.IsDone() ?? true;

    /// <summary>Whether all that was to be done is done.</summary>
    internal bool IsEmpty() => behaviours.Count == 0 && IsFree;

    public void Add(IBehaviour behaviour) => behaviours.Enqueue(behaviour);

    /// <summary>Drops all that is still to be done, and begins with something new at once.</summary>
    public void Begin(IBehaviour behaviour)
    {
        Clear();
        Add(behaviour);
        EveryFrame();
    }

    public void Clear()
    {
        behaviours.Clear();
        curBehaviour?.Interrupt();
        curBehaviour = null;
    }

    public void EveryFrame()
    {
        if (behaviours.Count == 0 || !IsFree)
            return;
        curBehaviour = behaviours.Dequeue();
        curBehaviour.Execute();
    }
}

public sealed class MoveBehaviour(CharacterController she, Vector3 destination) : IBehaviour
{
    public void Execute() => she.MoveTo(destination);
    public void Interrupt() => she.Arrive();
    public bool IsDone() => !she.isMoving;
}

/// <summary>Lets the decorator strike a pose. Whatever comes next begins while she still holds it.</summary>
public sealed class PoseBehaviour(CharacterController she, int pose) : IBehaviour
{
    const float Struck = 0.25f;
    float since;

    public void Execute()
    {
        since = Clock.Now;
        she.SetAnim(pose);
    }

    public void Interrupt() { }
    public bool IsDone() => Clock.Now - since >= Struck;
}

/// <summary>Says a line in the decorator's bubble, but never the same one twice running. The line is over when the bubble has left.</summary>
public sealed class LineBehaviour(string line, Vector3? about = null, string image = "", string mood = People.Happy) : IBehaviour
{
    static readonly StageLocal<string> said = new(static () => "");

    public LineBehaviour(TalkItem line, Vector3? about = null) : this(line.text, about, line.image, line.mood) { }

    public void Execute()
    {
        if (line != said.Value && HouseStory.Current is not { IsTelling: true } && HomeUI.Current?.dialogUI.SetDialog(line, about, image, mood) == true)
            said.Value = line;
    }

    public void Interrupt() { }
    public bool IsDone() => HomeUI.Current is not { dialogUI.Object.Active: true };
}
