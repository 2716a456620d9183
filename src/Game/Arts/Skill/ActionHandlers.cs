using Vorlane;

namespace Skill;

public sealed class ActionHandler_FindTarget : BaseActionHandler, IActionWithSetOutputHandler
{
    public override string ActionId => ActionIdType.FindTarget;

    public IActionValue[]? ActionHandle(ActionHandlerVar given)
    {
        var data = (Action_FindTarget)given.data;
        if (data.findTargetType == FindTargetType.Hero)
        {
            if (GamePlay.instance?.hero is { hasInit: true } hero) return [new ActionValue_BaseActors([hero])];
            App.Current.Journal.Error(StringHelper.Format("{0} Can not found target by : {1}", given.skillId, data.findTargetType));
            return null;
        }
        if (data.specifyPath.Length == 0)
        {
            App.Current.Journal.Error(StringHelper.Format("{0} FindTarget not has specifyPath!", given.skillId));
            return null;
        }
        if (given.actor.Object.Child(data.specifyPath)?.Get<BaseActor>() is { } found) return [new ActionValue_BaseActors([found])];
        App.Current.Journal.Error(StringHelper.Format("{0} FindTarget can not found BaseActor!", given.skillId));
        return [new ActionValue_BaseActors()];
    }
}

public sealed class ActionHandler_GetPosition : BaseActionHandler, IActionWithSetOutputHandler
{
    public override string ActionId => ActionIdType.GetPositin;

    public IActionValue[]? ActionHandle(ActionHandlerVar given)
    {
        var data = (Action_GetPosition)given.data;
        App.Current.Journal.Info(StringHelper.Format("{0} GetPosition", given.skillId));
        if (data.getPositionType != GetPositionType.SpecifyPath) return [new ActionValue_Position(placeOfFirst(given, data.getPositionType))];
        if (data.targetPath.Length == 0) App.Current.Journal.Error(StringHelper.Format("{0} targetPath is null!", given.skillId));
        else if (given.actor.Object.Child(data.targetPath) is { } found) return [new ActionValue_Position(found.Position)];
        else App.Current.Journal.Error(StringHelper.Format("{0} can not found object by path:{1}", given.skillId, data.targetPath));
        return null;
    }

    static Vector3 placeOfFirst(ActionHandlerVar given, GetPositionType type)
    {
        if (given.GetActionValue(out ActionValue_BaseActors found) && found.baseActors is [var first, ..])
            return type == GetPositionType.AimPosition ? first.getAimPos() : new(first.getFootPos(), 0);
        App.Current.Journal.Error(StringHelper.Format("{0} can not found object!", given.skillId));
        return default;
    }
}

public sealed class ActionHandler_Move : BaseActionHandler, IActionWithGetInputHandler
{
    public override string ActionId => ActionIdType.Move;

    public void ActionHandle(ActionHandlerVar given)
    {
        var data = (Action_Move)given.data;
        App.Current.Journal.Info(StringHelper.Format("{0} Move", given.skillId));
        var to = given.GetActionValue(out ActionValue_Position place) ? place.position : data.positin;
        given.GetActionValue(out ActionValue_BaseActors others);
        foreach (var mover in (BaseActor[])[given.actor, .. others.baseActors ?? []])
            if (data.isFlash) mover.Object.Position = to;
            else mover.Get<PureMoveAbility>()?.move(to, data.moveDuration, "");
    }
}

public sealed class ActionHandler_PlayAnim : BaseActionHandler, IActionWithGetInputHandler
{
    public override string ActionId => ActionIdType.PlayAnimation;

    public void ActionHandle(ActionHandlerVar given)
    {
        var data = (Action_PlayAnim)given.data;
        if (given.actor.Object.GetInChildren<Animator>() is not { } animator)
        {
            App.Current.Journal.Info(StringHelper.Format("Can not found Animation in {0}", given.actor.Object.Name));
            return;
        }
        if (data.triggerName.Length > 0) animator.SetTrigger(data.triggerName);
        if (data.boolName.Length > 0) animator.SetSwitch(data.boolName, data.boolValue);
        if (data.floatName.Length > 0) animator.SetNumber(data.floatName, data.floatValue);
        if (data.intName.Length > 0) animator.SetNumber(data.intName, data.intValue);
        animator.Speed = (data.PlaySpeed == 0 ? 1 : data.PlaySpeed) * given.playSpeed;
    }
}

public sealed class ActionHandler_Summon : BaseActionHandler, IActionWithSetOutputHandler
{
    public override string ActionId => ActionIdType.Summon;

    public IActionValue[]? ActionHandle(ActionHandlerVar given)
    {
        var data = (Action_Summon)given.data;
        var at = given.GetActionValue(out ActionValue_Position place) ? place.position : data.summonPosition;
        return GamePlay.instance!.enemyManager.generateEnemy(data.summonEnemyType, at.AsVector2()) is { } enemy
            ? [new ActionValue_BaseActors([enemy])] : null;
    }
}

public sealed class ActionHandler_TurnOnOffShield : BaseActionHandler, IActionWithGetInputHandler
{
    public override string ActionId => ActionIdType.TurnOnOffShield;

    public void ActionHandle(ActionHandlerVar given)
    {
        App.Current.Journal.Info(StringHelper.Format("{0} TurnOnOffShield", given.skillId));
        if (!given.GetActionValue(out ActionValue_BaseActors found) || found.baseActors is null)
        {
            App.Current.Journal.Info("找不到对应的目标!");
            return;
        }
        foreach (var actor in found.baseActors)
            if (actor is not Shield shield) continue;
            else if (((Action_TurnOnOffShield)given.data).value) shield.turnOn(-1);
            else shield.turnOff();
    }
}

public sealed class ActionHandler_FireEvent : BaseActionHandler, IActionWithGetInputHandler
{
    readonly EventHelper eventHelper = new();

    public override string ActionId => ActionIdType.FireEvent;

    public void ActionHandle(ActionHandlerVar given)
    {
        var id = ((Action_FireEvent)given.data).eventId;
        eventHelper.fireEvent(id, given.skillId);
        App.Current.Journal.Info(StringHelper.Format("{0} FireEvent {1}", given.skillId, id));
    }
}

public sealed class ActionHandle_SetGraphValue : BaseActionHandler, IActionWithGetInputHandler
{
    public override string ActionId => ActionIdType.SetGraphValue;

    public void ActionHandle(ActionHandlerVar given)
    {
        var data = (Action_SetGraphValue)given.data;
        if (data.graphValuesType == GraphValuesType.Object)
            (given.actor.Get<GraphValues>() ?? given.actor.Object.Add<GraphValues>()).Set(data.valueName, data.boolValue);
    }
}
