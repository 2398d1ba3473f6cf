using System.Numerics;

namespace Tolmira;

/// <summary>A booster is used on a cell: its figure plays, and the engine fires it when the figure strikes.</summary>
public class UsePropsCmd(CellModel target, PropsType curType) : TimedCmd
{
    const float Scale = 0.6f, HolderTime = 3;

    readonly float delay = curType switch
    {
        PropsType.Spoon => 1.3f,
        PropsType.Cross => 0.6f,
        PropsType.ColorBomb => 0,                       // its command waits until it has landed
        PropsType.Add5Moves => 0.1f,
        _ => 0,
    };

    protected override IEnumerator<float> Play()
    {
        Engine.Instance.TriggerProp(target, curType, null, delay);
        if (curType == PropsType.ColorBomb)
            SoundManager.Instance?.UsePropColorBomb();
        if (curType is PropsType.Cross or PropsType.ColorBomb)
            Show(target, curType == PropsType.Cross ? "item1" : "item2", 2, null);
        yield return delay;
    }

    /// <summary>Plays a booster's figure over a cell, with particles where it has some.</summary>
    internal static void Show(CellModel cell, string figure, float seconds, string? particles)
    {
        if (EffectController.Current.Living?.gridEffectsHolder is not { Exists: true } layer)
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
