using static Tolmira.Kit;

namespace Tolmira;

/// <summary>Leads to the game's pages on the web. Without an address in the settings a page doesn't exist, and has no button.</summary>
public class CommunityController : Component
{
    static readonly (CommunityPage Page, string Words)[] buttons =
    [
        (CommunityPage.Social, "Follow us"), (CommunityPage.Photos, "Pictures"), (CommunityPage.News, "News"),
        (CommunityPage.Share, "Share"), (CommunityPage.Website, "Website"), (CommunityPage.MoreGames, "More games"), (CommunityPage.Login, "Log in"),
    ];

    readonly Dictionary<CommunityPage, string> pages = [];

    /// <summary>
    /// Takes the addresses of the game's web pages, by the pages' names. Unknown names and whatever isn't a safe web address are passed
    /// over.
    /// </summary>
    public void SetPages(TolmiraJSONObject? addresses)
    {
        pages.Clear();
        foreach (var (name, address) in addresses?.dict ?? [])
            if (DataUtil.GetEnum(typeof(CommunityPage), name, ignoreCase: true) is CommunityPage page
                && Uri.TryCreate(address?.s, UriKind.Absolute, out var uri) && uri.Scheme == Uri.UriSchemeHttps)
                pages[page] = uri.AbsoluteUri;
    }

    public bool Has(CommunityPage page) => pages.ContainsKey(page);

    /// <summary>Opens a page in the player's browser.</summary>
    /// <returns>False when there is no such page, or no browser.</returns>
    public bool Open(CommunityPage page) => pages.TryGetValue(page, out var address) && Desktop.Open(address);

    /// <summary>Makes a row of buttons, one for each web page that the settings name.</summary>
    public static SceneObject Buttons()
    {
        const float width = 268, height = 84;          // all of them fit
        var row = Box("Pages", 0, 0);
        var there = buttons.Where(static it => BridgeController.Instance is { } bridge && bridge.HasPage(it.Page)).ToList();
        for (var i = 0; i < there.Count; i++)
        {
            var page = there[i].Page;
            row.Add(PillButton(there[i].Words, () => BridgeController.Instance?.ShowPage(page, null), Pill.Blue, width - 16, height)
                .At((i - (there.Count - 1) / 2f) * width, 0));
        }
        return row;
    }
}
