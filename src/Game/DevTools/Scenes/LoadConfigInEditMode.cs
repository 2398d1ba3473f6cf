namespace Tolmira;

/// <summary>For developers: reads the tables of what taps lead to and of what is said, so that a test page has them without the house.</summary>
public sealed class LoadConfigInEditMode : Component
{
    protected override void WhenCreated()
    {
        ClickFeedbackConfig.Current.Init();
        CloseupConfig.Current.Init();
        FeedbackConfig.Current.Init();
    }
}
