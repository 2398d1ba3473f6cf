using Tolmira.Stage;

namespace Tolmira.Bake;

static class ClipBaker
{
    public static void Bake(string folder, Cache cache, BakedContent content, Output output) { }
}
static class SoundReport { public static int Print(string content, string[] names) => 0; }
