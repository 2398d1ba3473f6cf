using System.Numerics;
using static Tolmira.Motions;

namespace Tolmira;

/// <summary>
/// The ice-cream van in the lane. It backs up to the fence as soon as that is mended; neighbours queue, and each walks off with a cone.
/// </summary>
public class IcecreamCar : Neighbour
{
    const string SpineName_MakeIceCream = "enter", SpineName_StillSpineName = "stillC", DrivesUp = "comes";
    const float DrivesFor = 1.7f, DeliversAfter = 3.1f;

    /// <summary>Seconds between two new customers. They come faster than they are served, so there is always a queue.</summary>
    const int ShortestGap = 2, LongestGap = 5;

    static readonly Vector2 stand = new(748, 694);
    static readonly Vector2[] queue = [new(990, 700), new(1066, 700), new(1142, 700)];
    static readonly Vector2 leftEnd = new(-80, 700), rightEnd = new(1500, 700);

    public static readonly Part[] Parts = ["shadow", "cone", "body", "hatch", "seller", "counter", "arches", "wheel-back", "wheel-front"];

    public static readonly Motion[] Plays =
    [
        new Motion(SpineName_StillSpineName, 4)
            .Turn("seller", Smooth((0, 0), (1, 2.5f), (3, -2.5f), (4, 0)))
            .Turn("cone", Smooth((0, 0), (1, -1.5f), (3, 1.5f), (4, 0))),
        new Motion(SpineName_MakeIceCream, 4.3f)
            .Move("seller", Smooth((0, 0), (0.4f, -0.35f), (2.7f, -0.35f), (3.3f, 0.55f), (3.9f, 0.55f), (4.3f, 0)),
                Smooth((0, 0), (0.4f, 0.06f), (0.7f, -0.3f), (1, -0.05f), (1.3f, -0.3f), (1.6f, -0.05f), (2, -0.3f), (2.3f, -0.05f), (2.7f, 0.04f), (4.3f, 0)))
            .Turn("seller", Smooth((0, 0), (0.4f, 4), (2.7f, 4), (3.3f, -7), (3.9f, -7), (4.3f, 0)))
            .Scale("cone",
                Smooth((0, 1), (3.4f, 1), (3.6f, 1.12f), (3.85f, 0.95f), (4.3f, 1)),
                Smooth((0, 1), (3.4f, 1), (3.6f, 0.9f), (3.85f, 1.08f), (4.3f, 1))),
        new Motion(DrivesUp, DrivesFor)
            .Move(PieceFigure.Ground, Curve.Line((0, -11), (0.4f, -7.6f), (0.8f, -4.2f), (1.1f, -1.9f), (1.3f, -0.7f), (1.5f, 0.08f), (DrivesFor, 0)), null)
            .Turn("body", Smooth((0, 0), (1.3f, 0.5f), (1.5f, -1), (DrivesFor, 0)))
            .Turn("cone", Smooth((0, 6), (0.5f, -5), (1, 6), (1.45f, -12), (DrivesFor, 0)))
            .Turn("wheel-back", Curve.Line((0, 0), (1.5f, -1700))).Turn("wheel-front", Curve.Line((0, 0), (1.5f, -1700))),
    ];

    static readonly StageLocal<IcecreamCar?> current = new();

    public readonly List<IcecreamCarCustomer> CustomerPool = [];

    /// <summary>The places in the queue. Ice cream is handed out at the first.</summary>
    public readonly List<SceneObject> WaitPoints = [];
    public readonly Dictionary<SceneObject, IcecreamCarCustomer?> WaitCustomers = [];

    public SceneObject EndPoint1 = null!, EndPoint2 = null!;

    public bool IceCreamDoing { get; private set; }

    public static IcecreamCar? instance => current.Value.Living;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        current.Value = this;
        Object.Add(EndPoint1 = Point("endPoint1", leftEnd));
        Object.Add(EndPoint2 = Point("endPoint2", rightEnd));
        WaitPoints.AddRange(queue.Select(static place => Point("WaitPoint", place)));
        var pool = new SceneObject("CustomPool");
        Object.With([.. WaitPoints, pool]);
        foreach (var person in IcecreamCarCustomer.People)
        {
            pool.Add(IcecreamCarCustomer.Create(person, spine!.Order, out var customer));
            CustomerPool.Add(customer);
        }
        spine!.Completed += GoOn;
        OnEnterMap();

        static SceneObject Point(string name, Vector2 place) => new(name, new((place.X - stand.X) / 100, (stand.Y - place.Y) / 100, 0));
    }

    protected override void WhenEnabled() => StartRoutine(Call(0));

    public override void Arrive()
    {
        StopRoutines();
        Play(DrivesUp, loops: false);
        StartRoutine(Call(DrivesFor));
    }

    protected override void WhenDestroyed()
    {
        if (current.Value == this)
            current.Value = null;
    }

    IEnumerator<Wait> Call(float after)
    {
        yield return Wait.Seconds(after);
        if (CustomerPool.TrueForAll(static one => one.GetState() == ECustomerState.Freeze))
            RefreshCustomer(WaitPoints.Count);
        CheckWaitCustom();
        while (true)
        {
            yield return Wait.Seconds(TolmiraRandom.GetRandomInt(ShortestGap, LongestGap));
            if (Playing)
                ComeACustomer();
        }
    }

    /// <summary>Sends all customers away, and lets so many others stand in the queue.</summary>
    public void RefreshCustomer(int count)
    {
        IceCreamDoing = false;
        Object.StopAllActions();
        Play(SpineName_StillSpineName, loops: true);
        for (var i = CustomerPool.Count - 1; i >= 0; i--)
            CustomerPool[i].Reset();
        for (var i = 0; i < Math.Min(count, WaitPoints.Count); i++)
            ComeTo(WaitPoints[i]);
    }

    public void OnEnterMap() => RefreshCustomer(0);

    /// <summary>Lets somebody join the queue behind all others, even those who still move up.</summary>
    public void ComeACustomer()
    {
        const float elbowRoom = 0.6f;
        var last = CustomerPool.Where(static one => one.GetState() is ECustomerState.Wait or ECustomerState.ChangeWaitPoint)
            .Select(static one => one.Object.LocalPosition.X).DefaultIfEmpty(float.NegativeInfinity).Max();
        if (WaitPoints.Find(point => point.LocalPosition.X > last + elbowRoom) is { } free)
            ComeTo(free);
    }

    void ComeTo(SceneObject point)
    {
        if (GetFreezeCuststoms() is not { Count: > 0 } free)
            return;
        var one = free[TolmiraRandom.Next(free.Count)];
        one.Object.Active = true;
        one.Init(point);
    }

    /// <summary>Serves whoever stands in front.</summary>
    public void CheckWaitCustom()
    {
        if (IceCreamDoing)
            return;
        if (GetWaitCuststom() is not { } customer)
        {
            Play(SpineName_StillSpineName, loops: true);
            return;
        }
        IceCreamDoing = true;
        Play(SpineName_MakeIceCream, loops: false);
        Object.RunActions(new TolmiraDelayTime(DeliversAfter), new TolmiraCallFunc(Deliver));
        if (CanSpeak && TalkConfig.Current.GetTalkId("customer", "order", "garden") is { } order)
            HomeUI.Current?.neighbourUI.SetDialog(order.text, customer.Object, IcecreamCarCustomer.Mouth, about: Object.Position);
    }

    void Deliver() => GetWaitCuststom()?.DeliverIceCream();

    void GoOn(Track ended)
    {
        if (ended.Index != Doing)
            return;
        IceCreamDoing = false;
        CheckWaitCustom();
    }

    public IcecreamCarCustomer? GetWaitCuststom() => WaitPoints.Count > 0 ? CheckWaitPointCustomer(WaitPoints[0]) : null;

    public IcecreamCarCustomer? CheckWaitPointCustomer(SceneObject point) => WaitCustomers.GetValueOrDefault(point);

    /// <summary>The next place towards the van; null for the first.</summary>
    public SceneObject? GetNextWaitPoint(SceneObject? point) => point is null ? null : WaitPoints.ElementAtOrDefault(WaitPoints.IndexOf(point) - 1);

    public void LeaveWaitPoint(SceneObject? point)
    {
        if (point is not null)
            WaitCustomers[point] = null;
    }

    public void ComeToWaitPoint(IcecreamCarCustomer customer, SceneObject point)
    {
        WaitCustomers[point] = customer;
        CheckWaitCustom();
    }

    public List<IcecreamCarCustomer> GetFreezeCuststoms() => CustomerPool.FindAll(static one => one.GetState() == ECustomerState.Freeze);

    public void AddFreezeCustomer(IcecreamCarCustomer customer)
    {
        customer.Object.StopAllActions();
        customer.Object.Active = false;
    }

    public override void Pause()
    {
        base.Pause();
        TolmiraActionManager.Instance?.PauseTarget(Object);
        foreach (var customer in CustomerPool)
            customer.Pause();
    }

    public override void Resume()
    {
        base.Resume();
        TolmiraActionManager.Instance?.ResumeTarget(Object);
        foreach (var customer in CustomerPool)
            customer.Resume();
    }
}
