using Vorlane;

namespace Skill;

/// <summary>The names of all types of actions. They connect the settings of an action with the handler that runs it.</summary>
public static class ActionIdType
{
    /// <summary>The names of all types of actions. Some have no handler yet, and are skipped.</summary>
    public const string
        PlayAnimation = "播放动作", PlaySound = "播放声音", PlayEffect = "播放特效", ShakeCamera = "震屏",
        SpawnWeapon = "生成武器", FireWeapon = "生成并发射武器",
        Move = "移动", Rotate = "旋转", Scale = "缩放", SetActive = "显隐对象",
        Recover = "回复", GetPositin = "获取坐标", Summon = "召唤", FindTarget = "找目标",
        TurnOnOffShield = "开关护盾", FireEvent = "触发事件", SetGraphValue = "设置GraphValue";
}

/// <summary>Base class for the settings of one action in a skill that is defined by content.</summary>
public abstract class BaseActionData
{
    [Authored] readonly string? _actionSignal;

    /// <summary>The name by which later actions refer to the values of this action. Generated if content doesn't set it.</summary>
    public string actionSignal => field ??= _actionSignal ?? $"A_{GetActionIdType()}_{IDAllocator.getID()}";

    /// <summary>Returns the type of the action, one of <see cref="ActionIdType"/>.</summary>
    public abstract string GetActionIdType();
}

/// <summary>Which actor an action looks for: the hero (Hero), or the one at a given path (SpecifyPath).</summary>
public enum FindTargetType { Hero, SpecifyPath }

/// <summary>Settings of an action that finds a target for later actions: the hero, or the actor on a child of the acting object.</summary>
public sealed class Action_FindTarget : BaseActionData
{
    /// <summary>Whether to find the hero or the actor at specifyPath.</summary>
    public FindTargetType findTargetType;

    /// <summary>Path from the acting object to the child to find, such as "Hand/Lamp". Only used if findTargetType is SpecifyPath.</summary>
    public string specifyPath = "";

    public override string GetActionIdType() => ActionIdType.FindTarget;
}

/// <summary>
/// Which position an action returns. SpecifyPath: that of a child of the actor. AimPosition and RootPosition: the aim point or
/// the feet of the first actor that an earlier action has found.
/// </summary>
public enum GetPositionType { SpecifyPath, AimPosition, RootPosition }

/// <summary>
/// Settings of an action that finds a position: that of a child object, or that of an actor which an earlier action has found.
/// Later actions of the same skill can use this position.
/// </summary>
public sealed class Action_GetPosition : BaseActionData
{
    /// <summary>Which position to find.</summary>
    public GetPositionType getPositionType;

    /// <summary>Path from the acting object to the child to find, such as "Hand/Lamp". Only used if getPositionType is SpecifyPath.</summary>
    public string targetPath = "";

    public override string GetActionIdType() => ActionIdType.GetPositin;
}

/// <summary>Settings of an action that moves the actor, and all actors that earlier actions have found, to one position.</summary>
public sealed class Action_Move : BaseActionData
{
    /// <summary>The world position to move to, if no earlier action has found one. (Misspelt: "position".)</summary>
    public Vector3 positin;

    /// <summary>If true, the actors are teleported. If false, they take moveDuration seconds.</summary>
    public bool isFlash;

    /// <summary>Seconds that the movement takes.</summary>
    public float moveDuration;

    public override string GetActionIdType() => ActionIdType.Move;
}

/// <summary>Settings of an action that sets parameters of the actor's animator, and so changes its animation.</summary>
public sealed class Action_PlayAnim : BaseActionData
{
    /// <summary>The names of the animator's parameters to set, one of each type. An empty name sets nothing.</summary>
    public string triggerName = "", boolName = "", intName = "", floatName = "";

    /// <summary>The value for the parameter boolName.</summary>
    public bool boolValue;

    /// <summary>The value for the parameter intName.</summary>
    public int intValue;

    /// <summary>floatValue: the value for the parameter floatName. PlaySpeed: the animator's speed as a factor; 0 counts as 1.</summary>
    public float floatValue, PlaySpeed = 1;

    public override string GetActionIdType() => ActionIdType.PlayAnimation;
}

/// <summary>Settings of an action that spawns an enemy, at the position found by an earlier action or else at <see cref="summonPosition"/>.</summary>
public sealed class Action_Summon : BaseActionData
{
    /// <summary>The type of the enemy to spawn.</summary>
    public EnemyType summonEnemyType;

    /// <summary>The world position to spawn at, if no earlier action has found one.</summary>
    public Vector3 summonPosition;

    public override string GetActionIdType() => ActionIdType.Summon;
}

/// <summary>Settings of an action that turns shields on or off. An earlier action has to find the shields.</summary>
public sealed class Action_TurnOnOffShield : BaseActionData
{
    /// <summary>True to turn the shields on, false to turn them off.</summary>
    public bool value = true;

    public override string GetActionIdType() => ActionIdType.TurnOnOffShield;
}

/// <summary>Settings of an action that fires an event of the game. The event carries the skill's id.</summary>
public sealed class Action_FireEvent : BaseActionData
{
    /// <summary>The event to fire.</summary>
    public CommonEvent.ID eventId;

    public override string GetActionIdType() => ActionIdType.FireEvent;
}

/// <summary>Not supported: skills skip this action. Meant to shoot a weapon.</summary>
public sealed class Action_FireWeapon : BaseActionData
{
    /// <summary>Not used: the weapon to shoot.</summary>
    public WeaponType WeaponType;

    /// <summary>Not used: where the weapon starts.</summary>
    public string WeaponSpawnPoint = "";

    public override string GetActionIdType() => ActionIdType.FireWeapon;
}

/// <summary>
/// Where the variable of an Action_SetGraphValue is stored. Only Object works: the acting actor's own object. With Graph or Scene
/// the action does nothing.
/// </summary>
public enum GraphValuesType { Graph, Object, Scene }

/// <summary>Settings of an action that sets a boolean variable of the actor, stored in <see cref="GraphValues"/>.</summary>
public sealed class Action_SetGraphValue : BaseActionData
{
    /// <summary>Where the variable is stored. Only Object has an effect.</summary>
    public GraphValuesType graphValuesType = GraphValuesType.Object;

    /// <summary>valueName: the name of the variable. stringValue is never read.</summary>
    public string valueName = "", stringValue = "";

    /// <summary>The new value of the variable.</summary>
    public bool boolValue = true;

    /// <summary>Never read, since only boolean variables are supported.</summary>
    public int intValue;

    public override string GetActionIdType() => ActionIdType.SetGraphValue;
}
