using System.Numerics;
using static Tolmira.Motions;

namespace Tolmira;

/// <summary>Where a customer is on the way to a cone and back; Freeze is at home, out of sight.</summary>
public enum ECustomerState { Freeze, Wait, ChangeWaitPoint, Gohome }

/// <summary>A neighbour in the queue: moves up, takes the cone, and strolls home with it.</summary>
public class IcecreamCarCustomer : Component
{
    const string idleAnim = "dengdai", deliverAnim = "na", walkAnim = "zou_1", walkWithIceAnim = "zou_2", PopsUp = "comes";
    const int Doing = 2;                            // the track of what they do by themselves; a tap wobbles them on another
    const float UnitsPerSecond = 1, ShortestLook = 0.3f, LongestLook = 1.5f;

    /// <param name="Hand">The arm that takes the cone. Raised is its angle from then on, and Held the cone's place.</param>
    public sealed record Person(string Name, Part[] Front, Part[] Back, string Hand, float Raised, Vector2 Held);

    public static readonly Person[] People = [Child("boy"), GrownUp("granny"), Child("girl"), GrownUp("lady"), Child("lad")];

    public static readonly Vector2 Mouth = new(0.5f, 3.1f);

    /// <summary>The customer from the front and from behind; spine is the one that is seen now.</summary>
    public Figure dataAsset = null!, dataBeiAsset = null!;
    public Figure? spine;

    public readonly MapObjectCollider collider = new() { Name = "customer" };

    public SceneObject? WaitPoint, NextWaitPoint;

    ECustomerState state;

    static Person Child(string name) => new(name, ["shadow", "leg-left", "leg-right", "body", "arm-left", "coin", "arm-right", "head", "eyes"],
        ["shadow", "leg-left", "leg-right", "body", "arm-left", "arm-right", "head"], "arm-left", 105, new(0.55f, 1.32f));

    static Person GrownUp(string name) => new(name, ["shadow", "leg-left", "leg-right", "body", "bag", "arm-left", "arm-right", "head", "eyes"],
        ["shadow", "leg-left", "leg-right", "body", "bag", "arm-left", "arm-right", "head"], "arm-right", -105, new(-0.55f, 1.38f));

    static IcecreamCar Van => IcecreamCar.instance!;

    public static SceneObject Create(Person person, int order, out IcecreamCarCustomer customer)
    {
        var plays = Plays(person);
        var cone = new Part("ice") { Picture = "home/garden/van/cone", At = person.Held, Size = 0.5f };
        var (front, back) = (View("", person.Front), View("-back", person.Back));
        (front.Name, back.Name) = ("SpineZheng", "SpineBei");
        customer = new() { dataAsset = front.Get<Figure>()!, dataBeiAsset = back.Get<Figure>()! };
        customer.dataBeiAsset.Completed += customer.TakeAway;
        customer.collider.objectClicked = [customer.dataAsset, customer.dataBeiAsset];
        return new SceneObject(person.Name) { front, back }.With(customer).With(customer.collider);

        SceneObject View(string side, Part[] parts) =>
            PieceFigure.Living(
                new("customer", 0, 0, Makeover.None) { Parts = [.. parts, cone], Plays = plays },
                $"home/garden/customer-{person.Name}{side}",
                order);
    }

    static Motion[] Plays(Person person)
    {
        var step = Smooth((0, 0), (0.2f, 0.07f), (0.4f, 0), (0.6f, 0.07f), (0.8f, 0));
        var rocks = Smooth((0, 0), (0.2f, 2.5f), (0.6f, -2.5f), (0.8f, 0));
        return
        [
            new Motion(idleAnim, 3)
                .Move(PieceFigure.Ground, null, Curve.Line((0, 0)))
                .Turn(PieceFigure.Ground, Smooth((0, 0), (0.8f, 1.2f), (2.2f, -1.2f), (3, 0)))
                .Turn("head", Smooth((0, 0), (0.7f, 4), (1.4f, 4), (2, -3), (3, 0))).Turn(person.Hand, Curve.Line((0, 0))).Show("ice", 0, null),
            new Motion(deliverAnim, 0.9f)
                .Turn(person.Hand, Smooth((0, 0), (0.2f, person.Raised), (0.9f, person.Raised)))
                .Move("ice", Curve.Line((0, -person.Held.X * 1.6f), (0.4f, 0)), Curve.Line((0, 0.2f), (0.2f, 0.4f), (0.4f, 0)))
                .Move(PieceFigure.Ground, null, Smooth((0, 0), (0.45f, 0), (0.6f, 0.18f), (0.75f, 0), (0.9f, 0))).Show("ice", 0, "ice"),
            new Motion(walkAnim, 0.8f)
                .Move(PieceFigure.Ground, null, step).Turn(PieceFigure.Ground, rocks)
                .Turn(person.Hand, Curve.Line((0, 0))).Show("ice", 0, null),
            new Motion(walkWithIceAnim, 0.8f)
                .Move(PieceFigure.Ground, null, step).Turn(PieceFigure.Ground, rocks)
                .Turn(person.Hand, Curve.Line((0, person.Raised)))
                .Move("ice", Curve.Line((0, 0)), Curve.Line((0, 0))).Show("ice", 0, "ice"),
            new Motion(PopsUp, 0.4f).Scale(PieceFigure.Ground, Smooth((0, 0.7f), (0.2f, 0.94f), (0.4f, 1)), Smooth((0, 0), (0.2f, 1.1f), (0.4f, 1))),
        ];
    }

    public ECustomerState GetState() => state;

    public void Init(SceneObject point)
    {
        if (Van.CheckWaitPointCustomer(point) is not null)
        {
            TolmiraDebug.LogError($"A customer is waiting at {point.Name} already.");
            return;
        }
        Object.LocalPosition = point.LocalPosition;
        WaitPoint = point;
        Van.ComeToWaitPoint(this, point);
        SetState(ECustomerState.Wait);
        spine?.Play(PopsUp);
    }

    public void SetState(ECustomerState next)
    {
        if (state == next)
            return;
        state = next;
        switch (next)
        {
            case ECustomerState.Freeze:
                PlayAnimation("", back: false, dir: false);
                Leave();
                Van.AddFreezeCustomer(this);
                break;
            case ECustomerState.Wait:
                NextWaitPoint = Van.GetNextWaitPoint(WaitPoint);
                PlayAnimation(idleAnim, back: NextWaitPoint is null, dir: false);
                if (NextWaitPoint is not null)
                    CheckNextWaitPoint();
                break;
            case ECustomerState.ChangeWaitPoint:
                MoveUp(NextWaitPoint!);
                break;
            case ECustomerState.Gohome:
                GoHome(toEndPoint2: TolmiraRandom.GetRandomInt(0, 99) < 50);
                break;
        }
    }

    /// <summary>Walks on to a place, which is taken from now on: only one can be on the way to it.</summary>
    void MoveUp(SceneObject to)
    {
        Leave();
        WaitPoint = to;
        Van.WaitCustomers[to] = this;
        PlayAnimation(walkAnim, back: false, dir: false);
        Object.RunActions(WalkTo(Object.LocalPosition, to.LocalPosition), new TolmiraCallFunc(() =>
        {
            SetState(ECustomerState.Wait);
            Van.ComeToWaitPoint(this, to);
        }));
    }

    void GoHome(bool toEndPoint2)
    {
        Leave();
        var end = (toEndPoint2 ? Van.EndPoint2 : Van.EndPoint1).LocalPosition;
        PlayAnimation(walkWithIceAnim, back: false, dir: !toEndPoint2);
        Object.RunActions(WalkTo(Object.LocalPosition, end), new TolmiraCallFunc(() => SetState(ECustomerState.Freeze)));
    }

    void Leave()
    {
        Van.LeaveWaitPoint(WaitPoint);
        WaitPoint = null;
    }

    static TolmiraMoveTo WalkTo(Vector3 from, Vector3 to) => new(Vector3.Distance(from, to) / UnitsPerSecond, to, isWorld: false);

    /// <summary>Lets the customer move up as soon as there is room.</summary>
    public void CheckNextWaitPoint()
    {
        if (Van.CheckWaitPointCustomer(NextWaitPoint!) is null)
            SetState(ECustomerState.ChangeWaitPoint);
        else
            Object.RunActions(new TolmiraDelayTime(TolmiraRandom.GetRandomFloat(ShortestLook, LongestLook)), new TolmiraCallFunc(CheckNextWaitPoint));
    }

    public void DeliverIceCream() => PlayAnimation(deliverAnim, back: true, dir: false);

    void TakeAway(Track ended)
    {
        if (ended.Name == deliverAnim)
            SetState(ECustomerState.Gohome);
    }

    public void PlayAnimation(string clip, bool back, bool dir)
    {
        if (clip.Length == 0)
        {
            spine?.Clear();
            return;
        }
        spine = back ? dataBeiAsset : dataAsset;
        dataAsset.Object.Active = !back;
        dataBeiAsset.Object.Active = back;
        if (clip is idleAnim or deliverAnim)
            spine.Mirrored = true;
        else if (back || clip == walkWithIceAnim)
            spine.Mirrored = dir && !back;
        spine.Rest();
        spine.Play(clip, loops: clip != deliverAnim, Doing);
    }

    public void Reset()
    {
        Object.StopAllActions();
        SetState(ECustomerState.Freeze);
        Object.Active = false;
    }

    public void Pause()
    {
        TolmiraActionManager.Instance?.PauseTarget(Object);
        dataAsset.Enabled = dataBeiAsset.Enabled = false;
    }

    public void Resume()
    {
        TolmiraActionManager.Instance?.ResumeTarget(Object);
        dataAsset.Enabled = dataBeiAsset.Enabled = true;
    }
}
