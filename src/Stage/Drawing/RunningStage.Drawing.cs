using System.Numerics;

namespace Tolmira.Stage;

public sealed partial class RunningStage
{
    /// <summary>Window and frames until <see cref="Tolmira.Stage.Desktop.Quit"/>.</summary>
    public void Run() => throw new NotImplementedException();
    /// <summary>What a drawing would show now, back to front.</summary>
    public IReadOnlyList<Drawable> Drawn() => throw new NotImplementedException();
    public void SavePicture(string path) => throw new NotImplementedException();
}
