namespace Tolmira.Tests;
public class Tmp(Xunit.Abstractions.ITestOutputHelper o) {
 [Fact] public void T() {
  using RunningStage stage = Boards.Stage();
  GridModel grid = Boards.Of("y g y g / r b r b / g # # y / y b y b");
  Engine engine = Engine.Instance; engine.grid = grid;
  var pair = engine.TrySwapping(grid.GetCellAt(1,1)!, grid.GetCellAt(1,2)!)!;
  o.WriteLine(pair.type.ToString());
  engine.DoSwapping(pair);
  string last="";
  for (int f = 0; engine.isRoundRunning && f < 2000; f++) { stage.Step(1/60f); var t = Boards.Text(grid); if (t!=last) { o.WriteLine($"{f}\n{t}"); last=t; } }
 }
}
