namespace Tolmira;

/// <summary>One of the day's tasks that the player has open.</summary>
public class UserTask(int indexTask, int progress, eStateTask state)
{
    /// <summary>The task's place in the day's list.</summary>
    public readonly int indexTask = indexTask;

    public int progress = progress;
    public eStateTask eStateTask = state;
}
