namespace Tolmira;

/// <summary>What the level calls and its bars and panels are about to bring. Each line goes when the real member is there.</summary>
static class StillToCome
{
    extension(LevelTopBar bar)
    {
        public SceneObject[] requires => [];
        public SceneObject GetRequireObj(int index) => bar.requires[index];
        public SceneObject? GetTargetObj() => null;
        public SceneObject? GetMovesPanel() => null;
    }

    extension(PopupPanelManager popups)
    {
        public void ShowLevelRequirePreviewBox(PopupPanelShowType showType) => LevelController.Current?.LevelDoStart();
    }

    extension(IngameUI ui)
    {
        public void HideSkipBtn() { }
    }
}
