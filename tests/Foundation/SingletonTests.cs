namespace Tolmira.Tests.Foundation;

public sealed class SingletonTests : IDisposable
{
    sealed class Manager : Singleton<Manager>;
    sealed class Widget : Component;

    readonly RunningStage stage = new(new()
    {
        Strict = true,
        Scenes = new Dictionary<string, Func<SceneObject[]>> { ["Empty"] = () => [], ["Managed"] = () => [new("Home") { new Manager() }] },
    });

    public void Dispose() => stage.Dispose();

    void GoTo(string scene)
    {
        Scenes.Load(scene);
        stage.Step(0);
    }

    [Fact]
    public void Is_made_once_and_kept_across_scenes()
    {
        Assert.False(Manager.IsInstantiated);
        var manager = Manager.Instance;
        Assert.Equal("(singleton) " + typeof(Manager).FullName, manager.Object.Name);
        GoTo("Empty");
        Assert.True(Manager.IsInstantiated);
        Assert.Same(manager, Manager.Instance);
        Assert.Single(Scenes.FindAll<Manager>());
    }

    [Fact]
    public void One_that_belongs_to_a_scene_goes_with_it_for_good()
    {
        GoTo("Managed");
        Assert.Equal("Home", Manager.Instance.Object.Name);
        GoTo("Empty");
        Assert.Null(Manager.Instance);
        Assert.False(Manager.IsInstantiated);
    }

    [Fact]
    public void Two_of_a_kind_are_an_error_and_the_first_serves()
    {
        var faults = new List<string>();
        Log.Written += (_, text, _) => faults.Add(text);
        var first = new SceneObject("First").Add(new Manager());
        new SceneObject("Second").Add(new Manager());
        Assert.Same(first, Manager.Instance);
        Assert.StartsWith("[Singleton] Something went really wrong", Assert.Single(faults));
    }

    [Fact]
    public void A_single_object_is_found_as_soon_as_there_is_one()
    {
        Assert.Null(SingleObject.Get<Widget>());
        var widget = new SceneObject().Add(new Widget());
        Assert.Same(widget, SingleObject.Get<Widget>());
        widget.Object.Destroy();
        stage.Step(0);
        Assert.Null(SingleObject.Get<Widget>());
    }
}
