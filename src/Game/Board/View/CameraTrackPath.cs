using System.Globalization;

namespace Tolmira;

/// <summary>The board camera's way over a board larger than its window: its points by ascending id.</summary>
public class CameraTrackPath
{
    public readonly List<GridCameraPointConfig> points = [];

    /// <summary>The id of the point where the camera stands or is heading for; −1 until there is one.</summary>
    public int curCameraTarget { get; set; } = -1;

    /// <summary>
    /// The tour before play, as point ids; a negative one marks a stop. Holds the first point alone when the level names none, or none that can be
    /// read.
    /// </summary>
    public int[] cameraSequenceLevelBegin { get; private set; } = [];

    public bool HasPreview => cameraSequenceLevelBegin.Length > 1;

    public void InitPoints(GridModel grid)
    {
        points.Clear();
        foreach (var point in grid.cameraTargets.OrderBy(target => target.Key).Select(target => target.Value))
        {
            point.index = points.Count;
            point.InitRange(grid);
            points.Add(point);
        }
    }

    public void InitCameraSequenceLevelBegin(string? sequenceStr)
    {
        cameraSequenceLevelBegin = [points[0].predefinedId];
        if (!string.IsNullOrEmpty(sequenceStr))
        {
            if (TryReadIds(sequenceStr, out var ids))
                cameraSequenceLevelBegin = ids;
            else
                TolmiraDebug.LogError("[CameraTrackPath] InitCameraSequenceLevelBegin contain invalid charactor! + \n" + sequenceStr);
        }
        curCameraTarget = Math.Abs(cameraSequenceLevelBegin[0]);
    }

    public void InitWaterInfo(GridModel grid)
    {
        foreach (var point in points)
        {
            point.InitWaterRange(grid);
            point.waterLevel = 0;
            if (point.waterLevelConf >= 0)
                point.RecoverWaterLevel();
        }
    }

    public GridCameraPointConfig GetFirstSegment() => points[0];

    /// <summary>Where the camera goes next: null while the level holds it at its point, and at the end of the track.</summary>
    public GridCameraPointConfig? GetNextSegment(GridModel gm)
    {
        if (points.Count <= 1 || LevelController.Current?.TargetCompeleteCurrentScreen() != true)
            return null;
        return gm.cameraTargets.TryGetValue(curCameraTarget, out var current) && current.index + 1 < points.Count
            ? points[current.index + 1]
            : null;
    }

    /// <summary>Sets the water level of a point, and of the neighbours that have no setting of their own.</summary>
    public void UpdateWaterLevel(int index, int waterLevel)
    {
        points[index].waterLevel = waterLevel;
        for (var after = index + 1; after < points.Count && points[after].waterLevelConf < 0; after++)
            points[after].waterLevel = waterLevel;
        for (var before = index - 1; before >= 0 && points[before].waterLevelConf < 0; before--)
            points[before].waterLevel = waterLevel;
    }

    /// <summary>The last point that shows the cell, or the first point of all.</summary>
    public GridCameraPointConfig GetPointContainCell(int row, int col) =>
        points.FindLast(point => point.cellRangeBelongToThisPoint.Contains(row, col)) ?? points[0];

    static bool TryReadIds(string text, out int[] ids)
    {
        var parts = text.Split('|');
        ids = new int[parts.Length];
        for (var i = 0; i < parts.Length; i++)
            if (!int.TryParse(parts[i], NumberStyles.Integer, CultureInfo.InvariantCulture, out ids[i]))
                return false;
        return true;
    }
}
