namespace Vorlane;

/// <summary>The phase of a skill: not running (None), preparation (Prepare), or attack (Fire).</summary>
public enum SkillState { None, Prepare, Fire }

/// <summary>Called when an action of a skill's timeline begins, to play its animation.</summary>
public delegate void DoActionDelegate(SkillActionData actionData);

/// <summary>Called when a skill has ended normally, but not when it was cancelled.</summary>
public delegate void SkillOverDelegate();

/// <summary>Called when a skill's timeline shoots a weapon of this type.</summary>
public delegate void SkillBulletFireDelegate(WeaponType enemyWeaponType);

/// <summary>
/// Called when an action of a skill's timeline is to show its effect. actionId: pass it to SkillDataManager.GetSkillActionData to
/// get the action with its effect. skillId: the skill that the action belongs to.
/// </summary>
public delegate void SkillEffectFireDelegate(int actionId, int skillId);

/// <summary>Called for special events of a skill's timeline, which its owner has to handle.</summary>
public delegate void SkillSpecialEventDelegate(SpecialEventType specialEventType);

/// <summary>Called when the preparation of a skill is over.</summary>
public delegate void SkillPrepareEndDelegate();

/// <summary>
/// Plays the timeline of a skill, first its preparation, then its attack. Plays only the sounds itself. Everything else is done
/// by listeners, which are called when it is due.
/// </summary>
public sealed class SkillBase : Component
{
    // The name that stands for no sound.
    const string NoSound = "0";

    // Events that are due in the same frame are raised in this order.
    readonly List<SkillEvent> events = [];
    readonly SkillEvent prepareEnd = new(SkillEventType.PrepareEnd, inPrepare: true), skillOver = new(SkillEventType.SkillOver, inPrepare: false);
    float timeAfterPrepare, timeAfterFire;

    DoActionDelegate? onDoAction;
    SkillOverDelegate? onSkillOver;
    SkillBulletFireDelegate? onBulletFire;
    SkillEffectFireDelegate? onEffectPlay;
    SkillSpecialEventDelegate? onSpecialEvent;
    SkillPrepareEndDelegate? onPrepareEnd;

    /// <summary>The id of the skill, set by Init and passed to listeners of effects.</summary>
    public int SkillId { get; set; }

    /// <summary>The settings of the skill. Init builds the timeline from them. Changing this property later doesn't change the timeline.</summary>
    public SkillConfigData SkillData { get; set; } = null!;

    /// <summary>The phase that is playing now. Don't set it directly: call Prepare, Fire or BreakSkill.</summary>
    public SkillState SkillState { get; set; }

    // ---- listeners

    /// <summary>Adds a listener that is called when an action begins. The listener has to play the action's animation.</summary>
    public void AddActionDelegate(DoActionDelegate listener) => onDoAction += listener;

    /// <summary>Removes a listener that AddActionDelegate has added.</summary>
    public void RemoveActionDelegate(DoActionDelegate listener) => onDoAction -= listener;

    /// <summary>Adds a listener that is called when the skill has ended normally, but not when it was cancelled.</summary>
    public void AddSkillOverDelegate(SkillOverDelegate listener) => onSkillOver += listener;

    /// <summary>Removes a listener that AddSkillOverDelegate has added.</summary>
    public void RemoveSkillOverDelegate(SkillOverDelegate listener) => onSkillOver -= listener;

    /// <summary>Adds a listener that is called when the timeline shoots a weapon. The listener has to create the weapon.</summary>
    public void AddSkillBulletFireDelegate(SkillBulletFireDelegate listener) => onBulletFire += listener;

    /// <summary>Removes a listener that AddSkillBulletFireDelegate has added.</summary>
    public void RemoveSkillBulletFireDelegate(SkillBulletFireDelegate listener) => onBulletFire -= listener;

    /// <summary>Adds a listener that is called when an effect is due. The listener has to show the effect.</summary>
    public void AddSkillEffectFireDelegate(SkillEffectFireDelegate listener) => onEffectPlay += listener;

    /// <summary>Removes a listener that AddSkillEffectFireDelegate has added.</summary>
    public void RemoveSkillEffectFireDelegate(SkillEffectFireDelegate listener) => onEffectPlay -= listener;

    /// <summary>Adds a listener that handles the special events of the timeline, such as creating a shield.</summary>
    public void AddSpecialEventDelegate(SkillSpecialEventDelegate listener) => onSpecialEvent += listener;

    /// <summary>Removes a listener that AddSpecialEventDelegate has added.</summary>
    public void RemoveSpecialEventDelegate(SkillSpecialEventDelegate listener) => onSpecialEvent -= listener;

    /// <summary>Adds a listener that is called when the preparation is over. The attack only begins when Fire is called.</summary>
    public void AddPrepareEndDelegate(SkillPrepareEndDelegate listener) => onPrepareEnd += listener;

    /// <summary>Removes a listener that AddPrepareEndDelegate has added.</summary>
    public void RemovePrepareEndDelegate(SkillPrepareEndDelegate listener) => onPrepareEnd -= listener;

    // ---- timeline

    /// <summary>Builds the timeline of this skill. Call this once, before anything else.</summary>
    public void Init(SkillConfigData skillConfigData)
    {
        (SkillId, SkillData) = (skillConfigData.skillId, skillConfigData);
        foreach (var action in SkillData.actionGroups)
        {
            add(SkillEventType.DoAction, action.startTime, action.inPrepare, action);
            if (action.soundName != NoSound)
                add(SkillEventType.PlaySound, action.startTime + action.soundDelay * 1000, action.inPrepare, action.soundName);
            if (action.effectName.Length > 0)
                add(SkillEventType.PlayViewEffect, action.startTime + action.effectStartTime, action.inPrepare, action.actionId);
            extendDuration(action.startTime + action.duration, action.inPrepare); // sounds and effects may last longer
        }
        foreach (var bullet in SkillData.bulletGroups)
        {
            add(SkillEventType.FireBullet, bullet.delay, bullet.InPrepare, bullet.enemyWeaponType);
            extendDuration(bullet.delay, bullet.InPrepare);
        }
        foreach (var special in SkillData.specialEventGroups)
        {
            add(SkillEventType.SpecialEvent, special.delay, special.InPrepare, special.specialEventType);
            extendDuration(special.delay, special.InPrepare);
        }
        events.Add(prepareEnd);
        events.Add(skillOver);
        App.Current.Journal.Info(StringHelper.Format("Skill Duration : {0}", skillOver.EventTimeActerLaunch));
    }

    void add(SkillEventType type, float start, bool inPrepare, object param) => events.Add(new(type, inPrepare, start / 1000, param));

    void extendDuration(float until, bool inPrepare)
    {
        if (inPrepare) SetPrepareDuration(until / 1000);
        else SetSkillDuration(until / 1000);
    }

    /// <summary>Extends the attack to at least this many seconds. Never shortens it.</summary>
    public void SetSkillDuration(float time) => skillOver.EventTimeActerLaunch = Math.Max(time, skillOver.EventTimeActerLaunch);

    /// <summary>Extends the preparation to at least this many seconds. Never shortens it.</summary>
    public void SetPrepareDuration(float time) => prepareEnd.EventTimeActerLaunch = Math.Max(time, prepareEnd.EventTimeActerLaunch);

    // ---- playback

    /// <summary>Starts the preparation. The skill stays in this phase until <see cref="Fire"/> is called.</summary>
    public void Prepare() => SkillState = SkillState.Prepare;

    /// <summary>Starts the attack.</summary>
    public void Fire() => SkillState = SkillState.Fire;

    /// <summary>Cancels the skill and rewinds its timeline, without telling listeners that it is over.</summary>
    public void BreakSkill()
    {
        (SkillState, timeAfterPrepare, timeAfterFire) = (SkillState.None, 0, 0);
        foreach (var skillEvent in events) skillEvent.Handled = false;
    }

    /// <summary>Advances the timeline and calls the listeners of all events that are due.</summary>
    protected override void Update()
    {
        if (SkillState == SkillState.Prepare) run(ref timeAfterPrepare, inPrepare: true);
        if (SkillState == SkillState.Fire) run(ref timeAfterFire, inPrepare: false);
    }

    void run(ref float time, bool inPrepare)
    {
        time += Time.Delta;
        foreach (var skillEvent in events)
        {
            if (skillEvent.Handled || skillEvent.InPrepare != inPrepare || skillEvent.EventTimeActerLaunch > time) continue;
            skillEvent.Handled = true;
            launch(skillEvent);
        }
    }

    void launch(SkillEvent due)
    {
        switch (due.SkillEventType)
        {
            case SkillEventType.DoAction: onDoAction?.Invoke((SkillActionData)due.Param!); break;
            case SkillEventType.PlayViewEffect: onEffectPlay?.Invoke((int)due.Param!, SkillId); break;
            case SkillEventType.PlaySound when due.Param is string { Length: > 0 } sound:
                SoundController.Instance.AudioPostEvent(sound, Object); break;
            case SkillEventType.FireBullet: onBulletFire?.Invoke((WeaponType)due.Param!); break;
            case SkillEventType.SpecialEvent: onSpecialEvent?.Invoke((SpecialEventType)due.Param!); break;
            case SkillEventType.PrepareEnd: onPrepareEnd?.Invoke(); break;
            case SkillEventType.SkillOver:
                BreakSkill();
                onSkillOver?.Invoke();
                break;
        }
    }
}
