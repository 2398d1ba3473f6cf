namespace Tolmira;

/// <summary>What can greet the player at home, in the order in which the greetings come.</summary>
public enum IOrderActionType
{
    Start = -1, UserData, SocialConnectAward = 2, VersionUpdateMail, TaskUpdatePanel, UnlockProp, DeepLinkAward, EvaluationBox, BonusLevel, Activity,
    Promotion, BuildingCutscne, DailyBonus, End,
}

public interface IOrderAction
{
    IOrderActionType CurrOrderActionType();

    /// <returns>Whether it has the player's attention now, and all others have to wait.</returns>
    bool Execute();
}

/// <summary>Keeps the greetings, one of each kind, until it is their turn.</summary>
public static class OrderActionManager
{
    static readonly StageLocal<Dictionary<IOrderActionType, IOrderAction>> actions = new(static () => []);

    public static bool IsEmpty => actions.Value.Count == 0;

    public static void RegisterAction(IOrderAction action) => actions.Value[action.CurrOrderActionType()] = action;

    /// <summary>Whether this very greeting still waits, and no other of its kind has taken its place.</summary>
    public static bool HasRegister(IOrderAction action) => GetRegisterAction(action.CurrOrderActionType()) == action;

    public static void UnRegisterAction(IOrderAction action)
    {
        if (HasRegister(action))
            actions.Value.Remove(action.CurrOrderActionType());
    }

    public static IOrderAction? GetRegisterAction(IOrderActionType type) => actions.Value.GetValueOrDefault(type);

    public static void ExecuteActions()
    {
        for (var type = IOrderActionType.Start; type <= IOrderActionType.End; type++)
            if (GetRegisterAction(type)?.Execute() == true)
                return;
    }

    public static void ClearActions() => actions.Value.Clear();
}

/// <summary>A greeting that comes once, and is forgotten as soon as its turn has come.</summary>
public class Greeting(IOrderActionType type, Func<bool> greets) : IOrderAction
{
    public IOrderActionType CurrOrderActionType() => type;

    public bool Execute()
    {
        OrderActionManager.UnRegisterAction(this);
        return greets();
    }
}

/// <summary>Stands for a level out of turn among the greetings: all others wait for it.</summary>
sealed class OrderActionBonusLevel() : Greeting(IOrderActionType.BonusLevel, static () => true);

/// <summary>Stands for a scene about the house among the greetings: others follow at once.</summary>
sealed class OrderActionBuildingCutscene() : Greeting(IOrderActionType.BuildingCutscne, static () => false);
