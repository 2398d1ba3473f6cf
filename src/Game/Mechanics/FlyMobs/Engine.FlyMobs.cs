namespace Tolmira;

/// <summary>Fly mobs wait beside the board for their turn.</summary>
public partial class Engine
{
    const int MostWaitingFlyMobs = 2;

    readonly List<ElementModel> _alternateFlyMobs = [];

    /// <summary>Fly mobs that wait beside the board.</summary>
    public IReadOnlyList<ElementModel> alternateFlyMobs => _alternateFlyMobs;

    bool CreateAlternateFlyMobs(bool hasAnim)
    {
        var before = _alternateFlyMobs.Count;
        while (_alternateFlyMobs.Count < MostWaitingFlyMobs && _level?.CreateFlyMob() is { } color and not ElementColor.None)
        {
            var flyMob = ElementModel.CreateFlyMob(color);
            _alternateFlyMobs.Add(flyMob);
            if (hasAnim)
                Scene?.alternateFlyMobPlatform.Living?.AddMob(flyMob);
        }
        return _alternateFlyMobs.Count > before;
    }
}
