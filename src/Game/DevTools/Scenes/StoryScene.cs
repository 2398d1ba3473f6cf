using static Tolmira.Kit;

namespace Tolmira;

/// <summary>A test page with the letters and dialogues of the house, without playing up to them.</summary>
static class StoryScene
{
    public static readonly TestScene Story = new("Story", static () => Box("Stage", 0, 0, Box("Screen", 1920, 1080, HouseStory.Layout()).At(-200, 50))
        .With(new CounterScene.Layers()))
    {
        ["Aunt Odalind writes about the garden"] = static scene => scene.Find<HouseStory>().Read("garden"),
        ["… and is skipped"] = static scene => scene.Page.GetBelow<Letter>()?.Hide(),
        ["Mrs Plumley smells soup"] = static scene => scene.Find<HouseStory>().Talk("kitchen1"),
        ["A popup pushes the bars aside"] = static _ => PopupPanelManager.Current!.Show<SettingPanel>(PopupPanelShowType.Goto),
        ["… and closes: they come back"] = static _ => Scenes.Find<SettingPanel>()?.Hide(PopupPanelCloseType.OK),
        ["A tap: Maru answers"] = static scene => scene.Find<Closeup>().Hide(true),
        ["Another tap"] = static scene => scene.Find<Closeup>().Hide(true),
        ["The last one ends it"] = static scene => scene.Find<Closeup>().Hide(true),
        ["The balloon has landed"] = static scene => scene.Find<HouseStory>().Talk("party1"),
    };
}
