using System.Collections;

namespace Tolmira;

/// <summary>
/// A page on which developers see a part of the game run: what lies on it, and steps to press one by one, each with a
/// sentence that says what should be seen.
/// </summary>
/// <remarks>
/// <code>
/// public static readonly TestScene Counters = new("Counters", static () => Kit.Counter(…))
/// {
///     ["Fifty coins set out"] = static scene => scene.Find&lt;GoldPropertyView>().AddDelayInfo(0.5f, 50, false),
/// };
/// </code>
/// </remarks>
/// <param name="layout">Makes what lies on the page, in the middle of a free place of 1460 by 960.</param>
public sealed class TestScene(string name, Func<SceneObject> layout) : IEnumerable<KeyValuePair<string, Action<TestScene>>>
{
    readonly List<KeyValuePair<string, Action<TestScene>>> steps = [];
    readonly StageLocal<SceneObject?> page = new();

    public string Name => name;

    /// <summary>What lies on the page while it is open.</summary>
    public SceneObject Page => page.Value!;

    public Action<TestScene> this[string sentence] { set => steps.Add(new(sentence, value)); }

    public SceneObject Open() => page.Value = SceneObject.Build(layout);

    /// <summary>The first of a kind on the page, hidden ones too.</summary>
    public T Find<T>() where T : Component => Page.GetBelow<T>(inactive: true) ?? throw new InvalidOperationException($"\"{name}\" has no {typeof(T).Name}.");

    public IEnumerator<KeyValuePair<string, Action<TestScene>>> GetEnumerator() => steps.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
