using System.Numerics;

namespace Tolmira;

/// <summary>A way in which the camera can shake: curves over seconds, and how far they reach in world units.</summary>
public sealed record CameraShakeData(Curve animX, Curve animY, Curve CameraSize, float distanceX, float distanceY, float sizeOffset)
{
    public float Duration => Math.Max(animX.End, Math.Max(animY.End, CameraSize.End));
}

/// <summary>Shakes what the main camera sees, unless the player has switched vibration off. The interface stands still.</summary>
public class CameraShake : Component, IEveryFrame
{
    static readonly StageLocal<CameraShake?> current = new();

    CameraShakeData? running;
    Camera? mainCamera;
    Vector3 originalPos, shakenPos;
    float originalSize, shakenSize, time;

    public IReadOnlyList<CameraShakeData> Shakes = [];

    /// <summary>The number of the shake that developers try out.</summary>
    public int TestIndex;

    public static CameraShake? Current => current.Value.Living;

    protected override void WhenCreated() => current.Value = this;

    /// <summary>Begins a shake, unless one is running; a number without a shake does nothing.</summary>
    public void StartShake(int index)
    {
        if (UserConfig.Instance.Vibrate != 0 || running is not null || index < 0 || index >= Shakes.Count || Camera.Main is not { } camera)
            return;
        running = Shakes[index];
        mainCamera = camera;
        time = 0;
        originalPos = shakenPos = camera.Object.LocalPosition;
        originalSize = shakenSize = camera.Size;
    }

    public void TestShake() => StartShake(TestIndex);

    public void EveryFrame()
    {
        if (running is not { } shake)
            return;
        if (!mainCamera.Exists)
        {
            running = null;
            return;
        }
        // A new window size may have moved the camera meanwhile: from now on the shake is around its new place, and ends there.
        if (mainCamera.Size != shakenSize)
            originalSize = mainCamera.Size;
        if (mainCamera.Object.LocalPosition != shakenPos)
            originalPos = mainCamera.Object.LocalPosition;

        time += Clock.Delta;
        (shakenPos, shakenSize) = (originalPos, originalSize);
        if (time > shake.Duration)
            running = null;
        else
        {
            shakenPos += new Vector3(shake.animX.At(time) * shake.distanceX, shake.animY.At(time) * shake.distanceY, 0);
            shakenSize += shake.CameraSize.At(time) * shake.sizeOffset;
        }
        mainCamera.Object.LocalPosition = shakenPos;
        mainCamera.Size = shakenSize;
    }
}
