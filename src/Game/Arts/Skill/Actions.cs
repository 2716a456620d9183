using Vorlane;

namespace Skill;

/// <summary>The types of actions. They connect the settings of an action with its handler.</summary>
public static class ActionIdType
{
    public const string
        PlayAnimation = "播放动作", PlaySound = "播放声音", PlayEffect = "播放特效", ShakeCamera = "震屏",
        SpawnWeapon = "生成武器", FireWeapon = "生成并发射武器",
        Move = "移动", Rotate = "旋转", Scale = "缩放", SetActive = "显隐对象",
        Recover = "回复", GetPositin = "获取坐标", Summon = "召唤", FindTarget = "找目标",
        TurnOnOffShield = "开关护盾", FireEvent = "触发事件", SetGraphValue = "设置GraphValue";
}

/// <summary>The settings of an action in a skill. Paths lead to a child of the actor, e.g. "Hand/Lamp".</summary>
public abstract class BaseActionData
{
    [Authored] readonly string? _actionSignal;

    /// <summary>The name by which later actions refer to this action's values. Generated if content doesn't set it.</summary>
    public string actionSignal => field ??= _actionSignal ?? $"A_{GetActionIdType()}_{IDAllocator.getID()}";

    /// <summary>Returns the type of the action, one of <see cref="ActionIdType"/>.</summary>
    public abstract string GetActionIdType();
}

public enum FindTargetType { Hero, SpecifyPath }

/// <summary>Finds the hero, or the actor at a path below the acting one.</summary>
public sealed class Action_FindTarget : BaseActionData
{
    public FindTargetType findTargetType;
    public string specifyPath = "";

    public override string GetActionIdType() => ActionIdType.FindTarget;
}

/// <summary>
/// SpecifyPath: the position of a child of the actor. AimPosition and RootPosition: the aim point or the feet of the first actor that an
/// earlier action has found.
/// </summary>
public enum GetPositionType { SpecifyPath, AimPosition, RootPosition }

/// <summary>Finds a position for later actions.</summary>
public sealed class Action_GetPosition : BaseActionData
{
    public GetPositionType getPositionType;
    public string targetPath = "";

    public override string GetActionIdType() => ActionIdType.GetPositin;
}

/// <summary>
/// Moves the actor, and all actors that earlier actions have found, to the position found by an earlier action, or else to
/// <see cref="positin"/>.
/// </summary>
public sealed class Action_Move : BaseActionData
{
    public Vector3 positin;

    /// <summary>If true, the actors jump to the position instead of moving there.</summary>
    public bool isFlash;
    public float moveDuration;

    public override string GetActionIdType() => ActionIdType.Move;
}

/// <summary>Sets parameters of the actor's animator. Parameters without a name are left alone.</summary>
public sealed class Action_PlayAnim : BaseActionData
{
    public string triggerName = "", boolName = "", intName = "", floatName = "";
    public bool boolValue;
    public int intValue;

    /// <summary>PlaySpeed: the animator's speed. 0 counts as 1.</summary>
    public float floatValue, PlaySpeed = 1;

    public override string GetActionIdType() => ActionIdType.PlayAnimation;
}

/// <summary>Spawns an enemy at the position found by an earlier action, or else at <see cref="summonPosition"/>.</summary>
public sealed class Action_Summon : BaseActionData
{
    public EnemyType summonEnemyType;
    public Vector3 summonPosition;

    public override string GetActionIdType() => ActionIdType.Summon;
}

/// <summary>Switches the shields that an earlier action has found on or off.</summary>
public sealed class Action_TurnOnOffShield : BaseActionData
{
    public bool value = true;

    public override string GetActionIdType() => ActionIdType.TurnOnOffShield;
}

/// <summary>Fires a game event that carries the skill's id.</summary>
public sealed class Action_FireEvent : BaseActionData
{
    public CommonEvent.ID eventId;

    public override string GetActionIdType() => ActionIdType.FireEvent;
}

/// <summary>Not supported: this action has no handler, so skills skip it.</summary>
public sealed class Action_FireWeapon : BaseActionData
{
    public WeaponType WeaponType;
    public string WeaponSpawnPoint = "";

    public override string GetActionIdType() => ActionIdType.FireWeapon;
}

/// <summary>Where a variable belongs. Only variables of the actor's own object can be set.</summary>
public enum GraphValuesType { Graph, Object, Scene }

/// <summary>Sets a boolean variable of the actor, see <see cref="GraphValues"/>.</summary>
public sealed class Action_SetGraphValue : BaseActionData
{
    public GraphValuesType graphValuesType = GraphValuesType.Object;
    public string valueName = "", stringValue = "";
    public bool boolValue = true;
    public int intValue;

    public override string GetActionIdType() => ActionIdType.SetGraphValue;
}
