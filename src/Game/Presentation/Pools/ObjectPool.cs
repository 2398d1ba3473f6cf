namespace Tolmira;

/// <summary>The common way to hand back a view or an effect that is finished with.</summary>
public class ObjectPool : Singleton<ObjectPool>
{
    public static void PoolDestroy(SceneObject? obj, float delay) => AssetUtility.PoolDestroy(obj, delay, true);
}
