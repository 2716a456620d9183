namespace Vorlane;

/// Plays the timeline of a skill: tells its hearers what is due while its owner prepares, and while he strikes. The rest is theirs.
public sealed class SkillBase : Component
{
    public enum State { None, Prepare, Fire }

    sealed class SkillEvent(float time, bool inPrepare, Action launch)
    {
        public readonly float Time = time;
        public readonly bool InPrepare = inPrepare;
        public readonly Action Launch = launch;
        public bool Handled;
    }

    /// In the order in which they are told when several are due in one frame.
    readonly List<SkillEvent> _Events = [];
    float _TimeAfterPrepare, _TimeAfterFire;

    public event Action<SkillActionData>? onDoAction;

    /// With the numbers of the action and of the skill.
    public event Action<int, int>? onEffectPlay;
    public event Action<WeaponType>? onBulletFire;
    public event Action<SpecialEventType>? onSpecialEvent;
    public event Action? OnPrepareEnd, onSkillOver;

    public SkillConfigData SkillData { get; private set; } = null!;
    public State SkillState { get; private set; }

    /// Once, before anything else.
    public void Init(SkillConfigData skillConfigData)
    {
        SkillData = skillConfigData;
        float prepareEnd = 0, fireEnd = 0;
        foreach (var action in SkillData.actionGroups)
        {
            add(action.startTime, action.inPrepare, () => onDoAction?.Invoke(action));
            if (action.soundName.Length > 0)
                add(action.startTime + action.soundDelay * 1000, action.inPrepare, () => SoundController.Instance.AudioPostEvent(action.soundName, Object));
            if (action.effectName.Length > 0)
                add(action.startTime + action.effectStartTime, action.inPrepare, () => onEffectPlay?.Invoke(action.actionId, SkillData.skillId));
            lasts(action.startTime + action.duration, action.inPrepare); // sounds and effects may outlast it
        }
        foreach (var bullet in SkillData.bulletGroups)
        {
            add(bullet.delay, bullet.InPrepare, () => onBulletFire?.Invoke(bullet.enemyWeaponType));
            lasts(bullet.delay, bullet.InPrepare);
        }
        foreach (var special in SkillData.specialEventGroups)
        {
            add(special.delay, special.InPrepare, () => onSpecialEvent?.Invoke(special.specialEventType));
            lasts(special.delay, special.InPrepare);
        }
        add(prepareEnd, true, () => OnPrepareEnd?.Invoke());
        add(fireEnd, false, end);

        void add(float start, bool inPrepare, Action launch) => _Events.Add(new(start / 1000, inPrepare, launch));

        void lasts(float until, bool inPrepare)
        {
            if (inPrepare) prepareEnd = Math.Max(prepareEnd, until);
            else fireEnd = Math.Max(fireEnd, until);
        }
    }

    /// Goes on until its owner strikes, whatever the end of preparing has told.
    public void Prepare() => SkillState = State.Prepare;
    public void Fire() => SkillState = State.Fire;

    /// Nobody hears that it is over.
    public void BreakSkill()
    {
        (SkillState, _TimeAfterPrepare, _TimeAfterFire) = (State.None, 0, 0);
        foreach (var one in _Events) one.Handled = false;
    }

    void end()
    {
        BreakSkill();
        onSkillOver?.Invoke();
    }

    protected override void Update()
    {
        if (SkillState == State.Prepare) run(ref _TimeAfterPrepare, inPrepare: true);
        if (SkillState == State.Fire) run(ref _TimeAfterFire, inPrepare: false);
    }

    void run(ref float time, bool inPrepare)
    {
        time += Time.Delta;
        foreach (var one in _Events)
        {
            if (one.Handled || one.InPrepare != inPrepare || one.Time > time) continue;
            one.Handled = true;
            one.Launch();
        }
    }
}
