namespace Tolmira;

public enum GameResult { Start, Pass, Fail, Quit }
