namespace Vorlane;

/// What one step has found for others.
public readonly record struct ActionValue(BaseActor[]? baseActors = null, Vector2? position = null)
{
    public ActionValue With(ActionValue later) => new(later.baseActors ?? baseActors, later.position ?? position);
}

/// What a step of a skill does.
public abstract class BaseActionData
{
    /// The name under which later steps ask for what it finds.
    public string actionSignal = "";

    public abstract ActionValue handle(SkillComponent by, string skillId, ActionValue input);
}

/// Finds the hero, or somebody in particular.
public sealed class Action_FindTarget : BaseActionData
{
    public BaseActor? target;

    public override ActionValue handle(SkillComponent by, string skillId, ActionValue input)
    {
        if ((target ?? GamePlay.instance!.hero) is { hasInit: true } found) return new([found]);
        App.Current.Journal.Error($"{skillId} Can not found target by : {target?.Object.Name ?? "Hero"}");
        return default;
    }
}

/// Finds a place: a fixed one, or where those that were found stand or are aimed at.
public sealed class Action_GetPosition : BaseActionData
{
    public SceneObject? place;
    public bool isAimPosition;

    public override ActionValue handle(SkillComponent by, string skillId, ActionValue input)
    {
        if (place is not null) return new(null, place.Place);
        if (input.baseActors is [var actor, ..]) return new(null, isAimPosition ? actor.getAimPos().AsVector2() : actor.getFootPos());
        App.Current.Journal.Error($"{skillId} can not found object!");
        return default;
    }
}

/// Moves its owner, and with him those that were found.
public sealed class Action_Move : BaseActionData
{
    public Vector2 position;
    public bool isFlash;
    public float moveDuration;

    public override ActionValue handle(SkillComponent by, string skillId, ActionValue input)
    {
        var to = input.position ?? position;
        foreach (var mover in (BaseActor[])[by.owner, .. input.baseActors ?? []])
            if (isFlash) mover.Object.Place = to;
            else mover.Get<PureMoveAbility>()?.move(new(to, 0), moveDuration, "");
        return default;
    }
}

/// Sets what its owner's animator asks for.
public sealed class Action_PlayAnim : BaseActionData
{
    public string triggerName = "", boolName = "", floatName = "";
    public bool boolValue;
    public float floatValue, PlaySpeed = 1;

    public override ActionValue handle(SkillComponent by, string skillId, ActionValue input)
    {
        if (by.Object.GetBelow<Animator>() is not { } animator)
        {
            App.Current.Journal.Error($"Can not found Animation in {by.Object.Name}");
            return default;
        }
        if (triggerName.Length > 0) animator.SetTrigger(triggerName);
        if (boolName.Length > 0) animator.SetSwitch(boolName, boolValue);
        if (floatName.Length > 0) animator.SetNumber(floatName, floatValue);
        animator.Speed = PlaySpeed;
        return default;
    }
}

/// Calls an enemy to a place, and finds him.
public sealed class Action_Summon : BaseActionData
{
    public EnemyType summonEnemyType;
    public Vector2 summonPosition;

    public override ActionValue handle(SkillComponent by, string skillId, ActionValue input) =>
        GamePlay.instance!.enemyManager.generateEnemy(summonEnemyType, input.position ?? summonPosition) is { } enemy ? new([enemy]) : default;
}

/// Raises or lowers the shields that were found.
public sealed class Action_TurnOnOffShield : BaseActionData
{
    public bool value = true;

    public override ActionValue handle(SkillComponent by, string skillId, ActionValue input)
    {
        if (input.baseActors is null) App.Current.Journal.Error("找不到对应的目标!");
        foreach (var actor in input.baseActors ?? [])
            if (actor is not Shield shield) continue;
            else if (value) shield.turnOn(-1);
            else shield.turnOff();
        return default;
    }
}

/// Tells all who hear, with the name of the skill.
public sealed class Action_FireEvent : BaseActionData
{
    public CommonEvent.ID eventId;

    public override ActionValue handle(SkillComponent by, string skillId, ActionValue input)
    {
        new EventHelper().fireEvent(eventId, skillId);
        return default;
    }
}
