namespace Tolmira;

/// <summary>A cloud, which lies in the fairy's way; no level has one.</summary>
static class Cloud
{
    public static readonly AdditionKind Kind = new(AdditionType.Cloud)
    {
        Hits = 3,
        Template = "Level/Additions/SpineAddition",
        Figure = static () => new() { Looks = [new("Cloud", "board/foam-15")] },
        Skin = static (_, _) => "Cloud",
        Icon = "board/foam-15",
    };
}
