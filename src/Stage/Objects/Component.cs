#pragma warning disable CS8618, CS0067, CS0649, CS9113, CS8619
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Tolmira.Stage;

public abstract class Component : Mortal
{
    public SceneObject Object { get; } public bool Enabled { get; set; }
    protected internal virtual int CallOrder => 0;
    protected internal virtual void WhenCreated() { } protected internal virtual void WhenEnabled() { } protected internal virtual void WhenStarted() { }
    protected internal virtual void WhenDisabled() { } protected internal virtual void WhenDestroyed() { }
    public Routine StartRoutine(IEnumerator<Wait> steps) => throw new NotImplementedException(); public void StopRoutines() { }
    public Routine CallAfter(float seconds, Action call) => throw new NotImplementedException(); public Routine CallEvery(float seconds, Action call) => throw new NotImplementedException();
}

public interface IEveryFrame { void EveryFrame(); }

public interface IAfterFrame { void AfterFrame(); }
