namespace Vorlane;

/// <summary>
/// Makes a dummy use the attacks of bosses, a different one on each beat (the moment at which enemies act). Used in the test
/// scene for these attacks.
/// </summary>
public sealed class ArtsPractice : Component
{
    const float RingRadius = 4.5f;
    const int RingPieces = 12;

    [Authored] readonly GravitateSkill gravity = null!;
    [Authored] readonly ShootSkill volley = null!;
    [Authored] readonly SummonComponent summons = null!;
    [Authored] readonly BlackHoleControl whirl = null!;
    [Authored] readonly LaserCircle ring = null!;
    [Authored] readonly ScreenDanmakuGroupConfig pattern = new();
    [Authored] readonly SkillConfigData timeline = null!;

    readonly EventHelper eventHelper = new();
    SkillBase skill = null!;
    int beats;

    static GamePlay game => GamePlay.instance!;

    BaseEnemy owner => Get<BaseEnemy>()!;

    /// <summary>Prepares the attacks, and subscribes to the beat, the moment at which the dummy attacks.</summary>
    protected override void Start()
    {
        gravity.init(owner);
        skill = Object.Add<SkillBase>();
        skill.Init(timeline);
        skill.AddActionDelegate(action => owner.Object.GetInChildren<Figure>()!.Play(action.animationName, loops: false));
        skill.AddSkillEffectFireDelegate(show);
        skill.AddPrepareEndDelegate(skill.Fire);
        eventHelper.addListener(CommonEvent.ID.onTurn, onTurn);
        owner.onDisposeEvent += _ => gravity.unInit();
    }

    /// <summary>Stops listening to the beat, the moment at which the dummy attacks.</summary>
    protected override void OnDestroyed() => eventHelper.removeAllListener();

    void show(int actionId, int skillId)
    {
        if (SkillDataManager.Instance.GetSkillActionData(actionId) is { } action)
            game.vfxManager.generateVFX(action.effectType, null, new(Object.ToWorld(action.effectStartPos), 0), default)
                ?.playOnce(action.effectLoopTime, null, true);
    }

    bool onTurn(CommonEvent eventObj)
    {
        if (!owner.hasInit) return false;
        whirl.reset();
        ring.Clear();
        switch (beats++ % 6)
        {
            case 0: gravity.attack(owner.getAimPos().AsVector2()); break;
            case 1: volley.attack(Sword.Holder.Boss, owner); break;
            case 2: ScreenDanmakuManager.Instance.FireGroup([pattern], 0); break;
            case 3:
                summons.SetActionLevel(0);
                if (summons.RandomAndReturnSlot() is { } slot) summons.SummonEnemy(slot, slot.Position);
                break;
            case 4: skill.Prepare(); break;
            default:
                whirl.began();
                ring.Init(RingRadius, RingPieces);
                ring.ColliderInPos(game.hero!.getAimPos().AsVector2()); // opens the ring on the hero's side
                game.vfxManager.generateVFX(VFXType.RemoteAttackHit, null, new(ring.destroyVector, 0), default)?.playOnce(1, null, true);
                break;
        }
        return false;
    }
}
