namespace TolmiraKit;

/// <summary>Finds the one live component of a type in the scene and remembers it. Makes nothing.</summary>
public static class SingleObject
{
    static readonly StageLocal<Dictionary<Type, Component>> objects = new(() => []);

    public static T? Get<T>() where T : Component
    {
        if (objects.Value.GetValueOrDefault(typeof(T)).Living is T known)
            return known;
        if (Scenes.Find<T>() is not { } found)
            return null;
        objects.Value[typeof(T)] = found;
        return found;
    }
}
