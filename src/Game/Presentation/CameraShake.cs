using System.Numerics;

namespace Tolmira;

/// <summary>One way to shake: curves over seconds, and how far they reach in world units.</summary>
public sealed record CameraShakeData(Curve animX, Curve animY, Curve CameraSize, float distanceX, float distanceY, float sizeOffset)
{
    public float Duration => Math.Max(animX.End, Math.Max(animY.End, CameraSize.End));
}

/// <summary>Shakes what the main camera sees, unless the player has switched vibration off. The interface stands still.</summary>
public class CameraShake : Component, IEveryFrame
{
    static readonly StageLocal<CameraShake?> _current = new();

    CameraShakeData? _running;
    Camera? _mainCamera;
    Vector3 originalPos, _shakenPos;
    float originalSize, _shakenSize, _time;

    public IReadOnlyList<CameraShakeData> Shakes = [];

    /// <summary>The number of the shake that developers try out.</summary>
    public int TestIndex;

    public static CameraShake? Current => _current.Value.Living;

    protected override void WhenCreated() => _current.Value = this;

    /// <summary>Begins a shake, unless one is running; a number without a shake does nothing.</summary>
    public void StartShake(int index)
    {
        if (UserConfig.Instance.Vibrate != 0 || _running is not null || index < 0 || index >= Shakes.Count || Camera.Main is not { } camera)
            return;
        _running = Shakes[index];
        _mainCamera = camera;
        _time = 0;
        originalPos = _shakenPos = camera.Object.LocalPosition;
        originalSize = _shakenSize = camera.Size;
    }

    public void TestShake() => StartShake(TestIndex);

    public void EveryFrame()
    {
        if (_running is not { } shake)
            return;
        if (!_mainCamera.Exists)
        {
            _running = null;
            return;
        }
        // Another window size may fit the camera anew during the shake, which then ends where that has put it.
        if (_mainCamera.Size != _shakenSize)
            originalSize = _mainCamera.Size;
        if (_mainCamera.Object.LocalPosition != _shakenPos)
            originalPos = _mainCamera.Object.LocalPosition;

        _time += Clock.Delta;
        (_shakenPos, _shakenSize) = (originalPos, originalSize);
        if (_time > shake.Duration)
            _running = null;
        else
        {
            _shakenPos += new Vector3(shake.animX.At(_time) * shake.distanceX, shake.animY.At(_time) * shake.distanceY, 0);
            _shakenSize += shake.CameraSize.At(_time) * shake.sizeOffset;
        }
        _mainCamera.Object.LocalPosition = _shakenPos;
        _mainCamera.Size = _shakenSize;
    }
}
