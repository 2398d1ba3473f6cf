namespace Tolmira.Stage;

public sealed partial class RunningStage
{
    /// <summary>Window and frames until <see cref="Tolmira.Stage.Desktop.Quit"/>.</summary>
    public void Run() => throw new NotImplementedException();

    /// <summary>What a drawing would show now, back to front.</summary>
    public IReadOnlyList<Drawable> Drawn()
    {
        var list = new DrawList(this);
        list.Collect();
        return list.Shown();
    }

    public void SavePicture(string path) => throw new NotImplementedException();
}
