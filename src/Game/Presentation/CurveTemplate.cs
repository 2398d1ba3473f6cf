namespace Tolmira;

/// <summary>Moves one object by curves.</summary>
public class CurveTemplate : Component
{
    public SceneObject? target;
    public CurveTemplateInfo info = new();
    public Action? endCallBack;

    public bool isExecute { get => false; set => endCallBack?.Invoke(); }
}

public class CurveTemplateInfo
{
    public float duration = -1;
}
