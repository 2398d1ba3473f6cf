namespace Tolmira.Tests;
public class SmokeTest { [Fact] public void One() => Assert.True(true); }
