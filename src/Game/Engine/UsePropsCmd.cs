namespace Tolmira;

/// <summary>Plays the figure of a drill or a potion over a cell; the engine fires the booster when the figure strikes.</summary>
public class UsePropsCmd(CellModel target, PropsType curType) : BaseCommand
{
    internal const float DrillStrikes = 0.6f;
    const float Scale = 0.6f, HolderTime = 3;

    protected override IEnumerator<float> Play()
    {
        Log.Write(LogKind.Info, "PlayPropsAnim");
        var isDrill = curType == PropsType.Cross;
        var delay = isDrill ? DrillStrikes : 0;                 // the potion's command waits until it has landed
        Engine.TriggerProp(target, curType, delay);
        if (!isDrill)
            SoundManager.Instance?.UsePropColorBomb();
        Show(target, isDrill ? "item1" : "item2", 2, null);
        yield return delay;
    }

    /// <summary>Plays a booster's figure over a cell, with particles where it has some.</summary>
    internal static void Show(CellModel cell, string figure, float seconds, string? particles)
    {
        if (Effects?.gridEffectsHolder is not { Exists: true } layer)
            return;
        var holder = new SceneObject("parent");
        Put(AssetUtility.CreateUsePropAnim(figure, "animation"), 0, seconds);
        if (particles is not null)
            Put(AssetUtility.InstantiatePrefab(particles), -1, 2);
        layer.Add(holder);
        holder.RunAction(new TolmiraDestroy(HolderTime));

        void Put(SceneObject? shown, float z, float lasts)
        {
            if (!shown.Exists)
                return;
            holder.Add(shown);
            shown.LocalPosition = new(cell.col, cell.row, z);
            shown.LocalScale = new(Scale);
            shown.RunAction(new TolmiraDestroy(lasts));
        }
    }
}
