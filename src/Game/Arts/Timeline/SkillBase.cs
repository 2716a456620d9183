namespace Vorlane;

public enum SkillState { None, Prepare, Fire }

public delegate void DoActionDelegate(SkillActionData actionData);
public delegate void SkillOverDelegate();
public delegate void SkillBulletFireDelegate(WeaponType enemyWeaponType);
public delegate void SkillEffectFireDelegate(int actionId, int skillId);
public delegate void SkillSpecialEventDelegate(SpecialEventType specialEventType);
public delegate void SkillPrepareEndDelegate();

/// <summary>
/// Plays the timeline of a skill: calls its listeners when an event is due, while the owner prepares and while he attacks. The listeners do
/// the rest.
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

    public int SkillId { get; set; }
    public SkillConfigData SkillData { get; set; } = null!;
    public SkillState SkillState { get; set; }

    // ---- listeners

    public void AddActionDelegate(DoActionDelegate hearer) => onDoAction += hearer;
    public void RemoveActionDelegate(DoActionDelegate hearer) => onDoAction -= hearer;
    public void AddSkillOverDelegate(SkillOverDelegate hearer) => onSkillOver += hearer;
    public void RemoveSkillOverDelegate(SkillOverDelegate hearer) => onSkillOver -= hearer;
    public void AddSkillBulletFireDelegate(SkillBulletFireDelegate hearer) => onBulletFire += hearer;
    public void RemoveSkillBulletFireDelegate(SkillBulletFireDelegate hearer) => onBulletFire -= hearer;
    public void AddSkillEffectFireDelegate(SkillEffectFireDelegate hearer) => onEffectPlay += hearer;
    public void RemoveSkillEffectFireDelegate(SkillEffectFireDelegate hearer) => onEffectPlay -= hearer;
    public void AddSpecialEventDelegate(SkillSpecialEventDelegate hearer) => onSpecialEvent += hearer;
    public void RemoveSpecialEventDelegate(SkillSpecialEventDelegate hearer) => onSpecialEvent -= hearer;
    public void AddPrepareEndDelegate(SkillPrepareEndDelegate hearer) => onPrepareEnd += hearer;
    public void RemovePrepareEndDelegate(SkillPrepareEndDelegate hearer) => onPrepareEnd -= hearer;

    // ---- timeline

    /// <summary>Builds the timeline. Call this once, before anything else.</summary>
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

    /// <summary>Extends the attack to at least this many seconds.</summary>
    public void SetSkillDuration(float time) => skillOver.EventTimeActerLaunch = Math.Max(time, skillOver.EventTimeActerLaunch);

    /// <summary>Extends the preparation to at least this many seconds.</summary>
    public void SetPrepareDuration(float time) => prepareEnd.EventTimeActerLaunch = Math.Max(time, prepareEnd.EventTimeActerLaunch);

    // ---- playback

    /// <summary>Starts the preparation. It lasts until <see cref="Fire"/> is called, even after its end was reported.</summary>
    public void Prepare() => SkillState = SkillState.Prepare;

    /// <summary>Starts the attack.</summary>
    public void Fire() => SkillState = SkillState.Fire;

    /// <summary>Cancels the skill without reporting its end.</summary>
    public void BreakSkill()
    {
        (SkillState, timeAfterPrepare, timeAfterFire) = (SkillState.None, 0, 0);
        foreach (var one in events) one.Handled = false;
    }

    protected override void Update()
    {
        if (SkillState == SkillState.Prepare) run(ref timeAfterPrepare, inPrepare: true);
        if (SkillState == SkillState.Fire) run(ref timeAfterFire, inPrepare: false);
    }

    void run(ref float time, bool inPrepare)
    {
        time += Time.Delta;
        foreach (var one in events)
        {
            if (one.Handled || one.InPrepare != inPrepare || one.EventTimeActerLaunch > time) continue;
            one.Handled = true;
            launch(one);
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
