using Tolmira.Bake;

const string usage = """
    bake SOURCE TARGET   turns the content folder SOURCE into the game's files in TARGET; the build does this by itself
    sheets FOLDER        draws every picture, small and smaller, on the board's tiles
    sounds               measures every clip and lists what is out of line
    """;

try
{
    switch (args)
    {
        case ["bake", var source, var target]: Baker.Bake(source, target); return 0;
        case ["sheets", var folder]: ContactSheets.Draw(Baker.FindContent(), folder); return 0;
        case ["sounds", .. var names]: return SoundReport.Print(Baker.FindContent(), names);
        default: Console.Error.WriteLine(usage); return 2;
    }
}
catch (SourceFaults faults)
{
    // The build shows lines of this form as its own errors, with a link to the place.
    foreach (var fault in faults.All) Console.Error.WriteLine($"{fault.File}({fault.Line}): error BAKE: {fault.Reason}");
    return 1;
}
