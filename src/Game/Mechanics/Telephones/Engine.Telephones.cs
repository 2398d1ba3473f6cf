namespace Tolmira;

/// <summary>After a swap the next telephone rings.</summary>
public partial class Engine
{
    bool TryRingNextTelephone()
    {
        if (grid.telephoneSorted is not { Count: >= 2 })
            return false;
        Begin(new RingNextTelephoneCmd());
        return true;
    }
}
