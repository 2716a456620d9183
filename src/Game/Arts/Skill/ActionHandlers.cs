using Vorlane;

namespace Skill;

/// <summary>Runs <see cref="Action_FindTarget"/>, an action that finds the hero or another actor.</summary>
public sealed class ActionHandler_FindTarget : BaseActionHandler, IActionWithSetOutputHandler
{
    public override string ActionId => ActionIdType.FindTarget;

    /// <summary>
    /// Returns the target for later actions: the hero, or the actor on a child object of the acting actor, as the action's
    /// settings say. Logs an error if there is no such target; later actions then get none.
    /// </summary>
    public IActionValue[]? ActionHandle(ActionHandlerVar input)
    {
        var data = (Action_FindTarget)input.data;
        if (data.findTargetType == FindTargetType.Hero)
        {
            if (GamePlay.instance?.hero is { hasInit: true } hero) return [new ActionValue_BaseActors([hero])];
            App.Current.Journal.Error(StringHelper.Format("{0} Can not found target by : {1}", input.skillId, data.findTargetType));
            return null;
        }
        if (data.specifyPath.Length == 0)
        {
            App.Current.Journal.Error(StringHelper.Format("{0} FindTarget not has specifyPath!", input.skillId));
            return null;
        }
        if (input.actor.Object.Child(data.specifyPath)?.Get<BaseActor>() is { } found) return [new ActionValue_BaseActors([found])];
        App.Current.Journal.Error(StringHelper.Format("{0} FindTarget can not found BaseActor!", input.skillId));
        return [new ActionValue_BaseActors()];
    }
}

/// <summary>Runs <see cref="Action_GetPosition"/>, an action that finds a position for later actions.</summary>
public sealed class ActionHandler_GetPosition : BaseActionHandler, IActionWithSetOutputHandler
{
    public override string ActionId => ActionIdType.GetPositin;

    /// <summary>
    /// Returns the position that getPositionType in the action's settings selects: that of a child of the actor, or that of an
    /// actor found by an earlier action. Logs an error if there is none.
    /// </summary>
    public IActionValue[]? ActionHandle(ActionHandlerVar input)
    {
        var data = (Action_GetPosition)input.data;
        App.Current.Journal.Info(StringHelper.Format("{0} GetPosition", input.skillId));
        if (data.getPositionType != GetPositionType.SpecifyPath) return [new ActionValue_Position(placeOfFirst(input, data.getPositionType))];
        if (data.targetPath.Length == 0) App.Current.Journal.Error(StringHelper.Format("{0} targetPath is null!", input.skillId));
        else if (input.actor.Object.Child(data.targetPath) is { } found) return [new ActionValue_Position(found.Position)];
        else App.Current.Journal.Error(StringHelper.Format("{0} can not found object by path:{1}", input.skillId, data.targetPath));
        return null;
    }

    static Vector3 placeOfFirst(ActionHandlerVar input, GetPositionType type)
    {
        if (input.GetActionValue(out ActionValue_BaseActors found) && found.baseActors is [var first, ..])
            return type == GetPositionType.AimPosition ? first.getAimPos() : new(first.getFootPos(), 0);
        App.Current.Journal.Error(StringHelper.Format("{0} can not found object!", input.skillId));
        return default;
    }
}

/// <summary>Runs <see cref="Action_Move"/>, an action that moves actors to a position.</summary>
public sealed class ActionHandler_Move : BaseActionHandler, IActionWithGetInputHandler
{
    public override string ActionId => ActionIdType.Move;

    /// <summary>
    /// Moves the acting actor to a position, together with all actors that an earlier action has found. If an earlier action has
    /// produced a position, they move there, otherwise to the position in the settings.
    /// </summary>
    public void ActionHandle(ActionHandlerVar input)
    {
        var data = (Action_Move)input.data;
        App.Current.Journal.Info(StringHelper.Format("{0} Move", input.skillId));
        var destination = input.GetActionValue(out ActionValue_Position positionValue) ? positionValue.position : data.positin;
        input.GetActionValue(out ActionValue_BaseActors targets);
        foreach (var mover in (BaseActor[])[input.actor, .. targets.baseActors ?? []])
            if (data.isFlash) mover.Object.Position = destination;
            else mover.Get<PureMoveAbility>()?.move(destination, data.moveDuration, "");
    }
}

/// <summary>Runs <see cref="Action_PlayAnim"/>, an action that sets parameters of the actor's animator.</summary>
public sealed class ActionHandler_PlayAnim : BaseActionHandler, IActionWithGetInputHandler
{
    public override string ActionId => ActionIdType.PlayAnimation;

    /// <summary>Sets the parameters and the speed of the actor's animator. Does nothing if the actor has none.</summary>
    public void ActionHandle(ActionHandlerVar input)
    {
        var data = (Action_PlayAnim)input.data;
        if (input.actor.Object.GetInChildren<Animator>() is not { } animator)
        {
            App.Current.Journal.Info(StringHelper.Format("Can not found Animation in {0}", input.actor.Object.Name));
            return;
        }
        if (data.triggerName.Length > 0) animator.SetTrigger(data.triggerName);
        if (data.boolName.Length > 0) animator.SetSwitch(data.boolName, data.boolValue);
        if (data.floatName.Length > 0) animator.SetNumber(data.floatName, data.floatValue);
        if (data.intName.Length > 0) animator.SetNumber(data.intName, data.intValue);
        animator.Speed = (data.PlaySpeed == 0 ? 1 : data.PlaySpeed) * input.playSpeed;
    }
}

/// <summary>Runs <see cref="Action_Summon"/>, an action that spawns an enemy.</summary>
public sealed class ActionHandler_Summon : BaseActionHandler, IActionWithSetOutputHandler
{
    public override string ActionId => ActionIdType.Summon;

    /// <summary>Spawns the enemy and returns it for later actions. Returns null if no enemy of this type can be created.</summary>
    public IActionValue[]? ActionHandle(ActionHandlerVar input)
    {
        var data = (Action_Summon)input.data;
        var position = input.GetActionValue(out ActionValue_Position positionValue) ? positionValue.position : data.summonPosition;
        return GamePlay.instance!.enemyManager.generateEnemy(data.summonEnemyType, position.AsVector2()) is { } enemy
            ? [new ActionValue_BaseActors([enemy])] : null;
    }
}

/// <summary>Runs <see cref="Action_TurnOnOffShield"/>, an action that turns shields on or off.</summary>
public sealed class ActionHandler_TurnOnOffShield : BaseActionHandler, IActionWithGetInputHandler
{
    public override string ActionId => ActionIdType.TurnOnOffShield;

    /// <summary>Turns on or off the shields that an earlier action has found. Shields are turned on at full strength.</summary>
    public void ActionHandle(ActionHandlerVar input)
    {
        App.Current.Journal.Info(StringHelper.Format("{0} TurnOnOffShield", input.skillId));
        if (!input.GetActionValue(out ActionValue_BaseActors found) || found.baseActors is null)
        {
            App.Current.Journal.Info("找不到对应的目标!");
            return;
        }
        foreach (var actor in found.baseActors)
            if (actor is not Shield shield) continue;
            else if (((Action_TurnOnOffShield)input.data).value) shield.turnOn(-1);
            else shield.turnOff();
    }
}

/// <summary>Runs <see cref="Action_FireEvent"/>, an action that fires an event of the game.</summary>
public sealed class ActionHandler_FireEvent : BaseActionHandler, IActionWithGetInputHandler
{
    readonly EventHelper eventHelper = new();

    public override string ActionId => ActionIdType.FireEvent;

    /// <summary>Fires the event. Its data is the id of the skill.</summary>
    public void ActionHandle(ActionHandlerVar input)
    {
        var id = ((Action_FireEvent)input.data).eventId;
        eventHelper.fireEvent(id, input.skillId);
        App.Current.Journal.Info(StringHelper.Format("{0} FireEvent {1}", input.skillId, id));
    }
}

/// <summary>Runs <see cref="Action_SetGraphValue"/>, an action that sets a boolean variable of the actor.</summary>
public sealed class ActionHandle_SetGraphValue : BaseActionHandler, IActionWithGetInputHandler
{
    public override string ActionId => ActionIdType.SetGraphValue;

    /// <summary>Sets the variable of the acting object. Does nothing for variables of the graph or of the scene, which aren't supported.</summary>
    public void ActionHandle(ActionHandlerVar input)
    {
        var data = (Action_SetGraphValue)input.data;
        if (data.graphValuesType == GraphValuesType.Object)
            (input.actor.Get<GraphValues>() ?? input.actor.Object.Add<GraphValues>()).Set(data.valueName, data.boolValue);
    }
}
