using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>
/// One of the twins, two bosses; his parts are a hook, a lantern and a face on his belly. His body can't be hurt. Each part
/// recovers from a defeat if the other twin still has the same part.
/// </summary>
public sealed class OxHorseBoss : BossOfParts
{
    /// <summary>
    /// The parts that a twin hasn't lost for good, as flags: his hook, his lantern (Danmaku), and the face on his belly (Summon).
    /// His attack patterns depend on that.
    /// </summary>
    [Flags] public enum Stage { Hook = 1, Danmaku = 2, Summon = 4, All = 7 }

    const float RecoverTime = 5, MeltTime = 2, HookRest = 3, DyingTime = 2, SlideTime = 2, SlideDistance = 40;
    const int Seed = 1000; // fixed, and the same for both twins: they draw attack patterns with the same index

    // Attack patterns for each set of parts that are left: R is the hook in his right hand, L the lantern in his left, B the face on his belly.
    [Authored] readonly OxHorseAttackMode[] _AttackMode_RLB = [], _AttackMode_RL = [], _AttackMode_RB = [], _AttackMode_LB = [], _AttackMode_R = [],
        _AttackMode_L = [], _AttackMode_B = [];

    [Authored] readonly OxHorseDanmaku _OxHorseDanmaku = null!;
    [Authored] readonly OxHorseHook _OxHorseHook = null!;
    [Authored] readonly OxHorseSummon _OxHorseSummon = null!;
    [Authored] readonly OxHorseGraph _StateMachine = null!;

    // The leash by which the twin is dragged away when he dies.
    [Authored] readonly SceneObject _Leash = null!;

    // Seconds from the start of the throwing motion until the hook leaves the twin's hand.
    [Authored] readonly float WaitDoThrow = 2;

    OxHorseSubEnemy[] allSubEnemys = [];
    OxHorseAttackMode curAttackMode = null!;
    OxHorseAttackMode.AttackNode curAttackNode = null!;
    RandomSource random = null!;
    Stage stage;
    int attackModeIndex;

    static OxHorseGroup group => OxHorseGroup.Current;
    OxHorseBoss? brother => group.Brother(this);

    public override BaseEnemy[] parts => allSubEnemys;

    /// <summary>The twin's animated figure, which his parts share.</summary>
    public Figure Body => animation!;

    /// <summary>True while the twin is idle, also while he waits for the next beat.</summary>
    public bool IsInIdleState() => _StateMachine.IsInIdle;

    /// <summary>True if none of the twin's parts is recovering from a defeat. Parts that are lost for good don't count as recovering.</summary>
    public bool NoRecovering() => Array.TrueForAll(allSubEnemys, static part => !part.IsRecovering);

    /// <summary>True if all parts of the twin are defeated now. Parts that recover count as defeated.</summary>
    public bool AllSubEnemyDeath() => Array.TrueForAll(allSubEnemys, static part => !part.isAlive);

    // ---- life

    /// <summary>Puts the twin into play with all his parts, and adds him to the pair of twins.</summary>
    public override void init()
    {
        base.init();
        group.AddToGroup(this);
        allSubEnemys = [_OxHorseDanmaku, _OxHorseHook, _OxHorseSummon];
        _OxHorseDanmaku.Setup(this, OxHorseSkillType.Danmaku);
        _OxHorseHook.Setup(this, OxHorseSkillType.Hook);
        _OxHorseSummon.Setup(this, OxHorseSkillType.Summon);
        foreach (var part in allSubEnemys) part.init();
        (stage, random) = (Stage.All, new RandomSource(Seed));
        UpdateRandomAttackMode();
        _StateMachine.Raise(BossEvent.OnRestart);
    }

    /// <summary>Takes the twin and his parts out of play. Also empties the pair of twins, so that the other one no longer finds him.</summary>
    public override void unInit()
    {
        StopRoutines();
        group.Clear();
        base.unInit();
    }

    /// <summary>Empties the pair of twins, so that the other twin no longer finds this one.</summary>
    protected override void OnDestroyed() => group.Clear();

    /// <summary>Called on each beat, the moment at which all enemies act. Lets the twin prepare or attack.</summary>
    public override void onTurn()
    {
        base.onTurn();
        _StateMachine.Raise(BossEvent.OnTurn);
    }

    // ---- choosing attacks

    OxHorseAttackMode[] modes => stage switch
    {
        Stage.Hook | Stage.Danmaku => _AttackMode_RL,
        Stage.Hook | Stage.Summon => _AttackMode_RB,
        Stage.Danmaku | Stage.Summon => _AttackMode_LB,
        Stage.Hook => _AttackMode_R,
        Stage.Danmaku => _AttackMode_L,
        Stage.Summon => _AttackMode_B,
        _ => _AttackMode_RLB,
    };

    /// <summary>
    /// Starts a random attack pattern for the parts that are left. Both twins get patterns with the same index, which fit
    /// together: their random numbers start from the same seed.
    /// </summary>
    public void UpdateRandomAttackMode()
    {
        curAttackMode = random.Pick(modes);
        attackModeIndex = 0;
    }

    /// <summary>Returns the next attack. After the last one, a random attack pattern follows.</summary>
    public OxHorseAttackMode.AttackNode GetAttackNode()
    {
        if (attackModeIndex == curAttackMode.AttackNodes.Length) UpdateRandomAttackMode();
        return curAttackMode.AttackNodes[attackModeIndex++];
    }

    static bool acts(OxHorseSubEnemy part, OxHorseAttackMode.SkillNode node) => node.Attack && part.isAlive;

    bool throws => acts(_OxHorseHook, curAttackNode.HookNode);
    bool fires => acts(_OxHorseDanmaku, curAttackNode.DanmakuNode);
    bool calls => acts(_OxHorseSummon, curAttackNode.SummonNode);

    // ---- called by the graph

    /// <summary>Plays the idle motion. A hand that has lost its hook or its lantern hangs down.</summary>
    public void DoIdle() => Body.Play(idle);

    string idle => (_OxHorseHook.isAlive, _OxHorseDanmaku.isAlive) switch
    {
        (true, true) => "idle",
        (true, false) => "idleDark",
        (false, true) => "idleBare",
        _ => "idleEmpty",
    };

    /// <summary>Selects the next attack, and prepares the parts that act in it.</summary>
    public void DoPrepare()
    {
        curAttackNode = GetAttackNode();
        if (!throws && !fires && !calls) ZLog.error(StringHelper.Format("{0} 没有一项是可用的，请检查配置！", Object.Name));
        Body.Play(throws ? "hookReady" : "call");
        if (fires) _OxHorseDanmaku.Prepare(curAttackNode.DanmakuNode.Level);
        if (throws) _OxHorseHook.Prepare(curAttackNode.HookNode.Level);
        if (calls) _OxHorseSummon.Prepare(curAttackNode.SummonNode.Level);
    }

    /// <summary>
    /// Routine that carries out the prepared attack, which uses one or more of the twin's parts. Then the twin is idle again,
    /// even if his lantern is still shooting.
    /// </summary>
    public IEnumerator<Wait> DoAttack()
    {
        yield return Wait.Frame;
        if (calls) _OxHorseSummon.DoAttack();
        if (fires) _OxHorseDanmaku.DoAttack();
        if (throws)
        {
            Body.Play("hookThrow", loops: false);
            yield return Wait.Seconds(WaitDoThrow);
            _OxHorseHook.DoThrow();
            yield return Wait.Seconds(_OxHorseHook.GetPullDelay() + HookRest);
            _OxHorseHook.DoPull();
            while (!_OxHorseHook.IsPullCompleted) yield return Wait.Frame;
            Body.Play("hookPull", loops: false);
            yield return Wait.Seconds(HookRest);
        }
        _StateMachine.Raise(BossEvent.BackToIdle);
    }

    /// <summary>
    /// Called when the twin's hook has been broken, or the stone that it drags back. The twin staggers. If he is shooting
    /// fireballs with the lantern in his other hand, that goes on.
    /// </summary>
    public void OnHookBroken()
    {
        stagger();
        _StateMachine.Raise(BossEvent.OnBroken);
    }

    void stagger() => Body.Play("broken", loops: false);

    // ---- losing parts

    OxHorseSubEnemy partOf(OxHorseSkillType type) => Array.Find(allSubEnemys, part => part.OxHorseSkillType == type)!;

    /// <summary>
    /// Called by a part when it is defeated, which interrupts all parts of this twin. The part recovers if the other twin still
    /// has the same one.
    /// </summary>
    public void OnPartDeath(OxHorseSubEnemy part)
    {
        _OxHorseHook.DoBroken();
        _OxHorseDanmaku.DoBroken();
        _OxHorseSummon.DoBroken();
        stagger();
        var other = brother?.partOf(part.OxHorseSkillType);
        if (other is { isAlive: true })
        {
            part.StartRecover(other, RecoverTime);
            _StateMachine.Raise(BossEvent.OnBroken);
            return;
        }
        brother?.lose(part.OxHorseSkillType);
        lose(part.OxHorseSkillType);
        var bossEvent = AllSubEnemyDeath() && brother?.AllSubEnemyDeath() != false ? BossEvent.OnDeath : BossEvent.OnChangeStage;
        brother?._StateMachine.Raise(bossEvent);
        _StateMachine.Raise(bossEvent);
    }

    // Removes a part for good.
    void lose(OxHorseSkillType type)
    {
        stage &= ~(type switch { OxHorseSkillType.Hook => Stage.Hook, OxHorseSkillType.Danmaku => Stage.Danmaku, _ => Stage.Summon });
        UpdateRandomAttackMode();
        partOf(type).Death();
        App.Current.Journal.Info($"{Object.Name} IdleBT:{idle}");
    }

    /// <summary>Plays the twin's death, then removes him.</summary>
    public void DoDie() => StartRoutine(CoDie());

    // The twin kneels, then a leash drags him backwards, off his own side of the screen.
    IEnumerator<Wait> CoDie()
    {
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_NiuTou_Disappear);
        Body.Play("kneel", loops: false);
        yield return Wait.Seconds(DyingTime);
        float distance = Object.Name.StartsWith("Ox") ? -SlideDistance : SlideDistance;
        Body.Play("dragged");
        _Leash.Active = true;
        yield return Object.MoveTo(Object.Position2D + new Vector2(distance, 0), SlideTime).Ease(Ease.InQuad);
        dispose();
    }

    /// <summary>Fades in the pieces of the twin's figure with these names within two seconds, fast at first.</summary>
    public void FadeIn(string[] models) => App.Current.Tweens.Number(models, 0, 1, MeltTime, shape => Show(models, shape)).Ease(Ease.OutExpo);

    /// <summary>Sets the opacity of the pieces of the twin's figure with these names, from 0 to 1.</summary>
    public void Show(string[] models, float alpha)
    {
        foreach (string model in models) Body.SetAlpha(model, alpha);
    }
}
