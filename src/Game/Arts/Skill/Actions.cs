using Vorlane;

namespace Skill;

/// What actions are called, for whoever handles them.
public static class ActionIdType
{
    public const string
        PlayAnimation = "播放动作", PlaySound = "播放声音", PlayEffect = "播放特效", ShakeCamera = "震屏",
        SpawnWeapon = "生成武器", FireWeapon = "生成并发射武器",
        Move = "移动", Rotate = "旋转", Scale = "缩放", SetActive = "显隐对象",
        Recover = "回复", GetPositin = "获取坐标", Summon = "召唤", FindTarget = "找目标",
        TurnOnOffShield = "开关护盾", FireEvent = "触发事件", SetGraphValue = "设置GraphValue";
}

/// What an action of a skill is told. Paths lead to what lies below the actor: "Hand/Lamp".
public abstract class BaseActionData
{
    [Authored] readonly string? _actionSignal;

    /// The name under which later actions ask for its values.
    public string actionSignal => field ??= _actionSignal ?? $"A_{GetActionIdType()}_{IDAllocator.getID()}";

    public abstract string GetActionIdType();
}

public enum FindTargetType { Hero, SpecifyPath }

public sealed class Action_FindTarget : BaseActionData
{
    public FindTargetType findTargetType;
    public string specifyPath = "";

    public override string GetActionIdType() => ActionIdType.FindTarget;
}

/// Where something lies, or where the first of those who were found stands or is aimed at.
public enum GetPositionType { SpecifyPath, AimPosition, RootPosition }

public sealed class Action_GetPosition : BaseActionData
{
    public GetPositionType getPositionType;
    public string targetPath = "";

    public override string GetActionIdType() => ActionIdType.GetPositin;
}

/// Moves the actor, and with him those who were found, to the place that was found, or to its own.
public sealed class Action_Move : BaseActionData
{
    public Vector3 positin;
    public bool isFlash;
    public float moveDuration;

    public override string GetActionIdType() => ActionIdType.Move;
}

/// Sets what the actor's animator asks for.
public sealed class Action_PlayAnim : BaseActionData
{
    public string triggerName = "", boolName = "", intName = "", floatName = "";
    public bool boolValue;
    public int intValue;
    public float floatValue, PlaySpeed = 1;

    public override string GetActionIdType() => ActionIdType.PlayAnimation;
}

public sealed class Action_Summon : BaseActionData
{
    public EnemyType summonEnemyType;
    public Vector3 summonPosition;

    public override string GetActionIdType() => ActionIdType.Summon;
}

/// Raises or lowers the shields that were found.
public sealed class Action_TurnOnOffShield : BaseActionData
{
    public bool value = true;

    public override string GetActionIdType() => ActionIdType.TurnOnOffShield;
}

/// Tells all who hear, with the id of the skill.
public sealed class Action_FireEvent : BaseActionData
{
    public CommonEvent.ID eventId;

    public override string GetActionIdType() => ActionIdType.FireEvent;
}

/// Nobody handles it yet: a skill passes over it.
public sealed class Action_FireWeapon : BaseActionData
{
    public WeaponType WeaponType;
    public string WeaponSpawnPoint = "";

    public override string GetActionIdType() => ActionIdType.FireWeapon;
}

/// Whose variable is meant. Only those of the actor's own object can be set.
public enum GraphValuesType { Graph, Object, Scene }

public sealed class Action_SetGraphValue : BaseActionData
{
    public GraphValuesType graphValuesType = GraphValuesType.Object;
    public string valueName = "", stringValue = "";
    public bool boolValue = true;
    public int intValue;

    public override string GetActionIdType() => ActionIdType.SetGraphValue;
}
