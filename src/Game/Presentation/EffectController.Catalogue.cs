#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace Tolmira;

public partial class EffectController
{
    public void PlayElimElementEffect(Element view) { }
    public void PlayBreakObstacleEffect(Obstacle view, int hp) { }
    public void PlayCrushAdditionEffect(Addition view) { }
    public void PlayAddAdditionEffect(Addition view) { }
    public void PlayComplexBornEffect(Element view) { }
    public void ShowJamSpreadEffect(int row, int col) { }
    public void ShowSplashHoneyEffect(int row, int col, int angle) { }
    public void ShowSBombEffect(ElementColor color, int row, int col) { }
    public void ShowHBombEffect(ElementColor color, int row, int col, float scale, bool madeByColorBomb) { }
    public void ShowVBombEffect(ElementColor color, int row, int col, float scale, bool madeByColorBomb) { }
    public void ShowSquareWithSquare(Vector3 position, ElementColor color, int power) { }
    public void ShowCommonCombination(Vector3 position) { }
    public void ShowCommonCombination(Vector3 position, int subType1, int subType2) { }
    public void ShowColorWithColorCombination(Vector3 position) { }
    public void ShowColorWithColorExplosion(Vector3 position) { }
    public void ShowColorWithColorExplosionMagicMirror(Vector3 position) { }
    public void ShowShuffleElim(Vector3 position) { }
    public void ShowShuffleHoleElim(Vector3 position) { }
    public void ShowElimScore(float row, float col, int score, ElementColor color, int power) { }
}
