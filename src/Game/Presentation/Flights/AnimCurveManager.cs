namespace Tolmira;

/// <summary>The named ways of flying that a level has.</summary>
public class AnimCurveManager : Component
{
    static readonly StageLocal<AnimCurveManager?> current = new();

    readonly Dictionary<string, AnimCurveTemplate> animCurves = [];

    /// <summary>The flight curves of the running level; null outside a level.</summary>
    public static AnimCurveManager? Current => current.Value.Living;

    protected override void WhenCreated()
    {
        current.Value = this;
        foreach (var name in FlightCurves.Names)
            RegisterAnimCurveTemplate(name);
    }

    protected override void WhenDestroyed()
    {
        if (current.Value == this)
            current.Value = null;
    }

    public void RegisterAnimCurveTemplate(string name)
    {
        if (AssetUtility.InstantiatePrefab(FlightCurves.Folder + name) is not { } made)
            return;
        Object.Add(made, keepWorld: true);
        if (made.Get<AnimCurveTemplate>() is { } template)
            animCurves[name] = template;
    }

    /// <summary>Starts a flight along the named curve. With an unknown name it is over at once.</summary>
    public void CurveFlyTo(AnimCurveInfo flight, string name)
    {
        if (animCurves.TryGetValue(name, out var template))
            template.AddInfo(flight);
        else
        {
            TolmiraDebug.LogError("cantFind " + name);
            flight.endCallBack?.Invoke();
        }
    }
}
