using System.Numerics;

namespace Tolmira;

/// <summary>Where a widget or another object stands, and how large it is.</summary>
public record TransformProperties
{
    public Vector2 pivot = new(0.5f), anchorMin = new(0.5f), anchorMax = new(0.5f), sizeDelta, anchoredPosition;
    public Vector3 localScale = Vector3.One, localPosition;

    /// <summary>A widget's place with its depth, which wins over <see cref="anchoredPosition"/>; null for none.</summary>
    public Vector3? anchoredPosition3D;

    public void SetTransformBaseProperties(SceneObject transform)
    {
        transform.LocalScale = localScale;
        if (transform.Get<LayoutRect>() is { } rect)
        {
            var place = anchoredPosition3D ?? new(anchoredPosition, transform.LocalPosition.Z);
            (rect.Pivot, rect.AnchorLow, rect.AnchorHigh, rect.SizeOffset, rect.Anchored) = (pivot, anchorMin, anchorMax, sizeDelta, new(place.X, place.Y));
            transform.LocalPosition = transform.LocalPosition with { Z = place.Z };
        }
        else
            transform.LocalPosition = localPosition;
    }

    /// <summary>Notes where an object stands now, and how large it is.</summary>
    public void SetPropertiesBaseTransform(SceneObject transform)
    {
        (localScale, localPosition) = (transform.LocalScale, transform.LocalPosition);
        if (transform.Get<LayoutRect>() is not { } rect)
            return;
        (pivot, anchorMin, anchorMax, sizeDelta, anchoredPosition) = (rect.Pivot, rect.AnchorLow, rect.AnchorHigh, rect.SizeOffset, rect.Anchored);
        anchoredPosition3D = new(rect.Anchored, transform.LocalPosition.Z);
    }

    public void CopyTo(TransformProperties other)
    {
        (other.pivot, other.anchorMin, other.anchorMax, other.sizeDelta) = (pivot, anchorMin, anchorMax, sizeDelta);
        (other.anchoredPosition, other.anchoredPosition3D) = (anchoredPosition, anchoredPosition3D);
        (other.localScale, other.localPosition) = (localScale, localPosition);
    }

    /// <summary>Swaps all that two objects of this class hold.</summary>
    public void SwitchTransformProperties(TransformProperties other)
    {
        var mine = this with { };
        other.CopyTo(this);
        mine.CopyTo(other);
    }
}

/// <summary>Gives its object one place on upright screens and another on wide ones.</summary>
public class TransformInfo : Component
{
    public TransformProperties propertiesPortrait = new(), propertiesLandscape = new();

    DeviceOrientationInfo? orientation;

    protected override void WhenEnabled()
    {
        orientation = DeviceOrientationInfo.Instance;
        orientation.orientationChanged += SetTransformBaseScreen;
        SetTransformBaseScreen(orientation.isLandscape);
    }

    protected override void WhenDisabled() => orientation?.orientationChanged -= SetTransformBaseScreen;

    public void SetTransformBaseScreen(bool isLand) => (isLand ? propertiesLandscape : propertiesPortrait).SetTransformBaseProperties(Object);
}
