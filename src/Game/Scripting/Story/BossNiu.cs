using static Vorlane.SoundController;
using static Vorlane.UserDataManager;

namespace Vorlane;

/// <summary>
/// Script steps for Ox-Head, one of the two who fetch the dead, before he fights. He appears, patrols, and
/// chases the hero through a level at the distance that his hook can reach.
/// </summary>
public sealed class BossNiu : UnderworldFigure
{
    const string T_PURSUE = "Pursue", T_ATK = "ATK";

    /// <summary>
    /// Distances from the hero between which he stops and strikes. If she is nearer he moves back, if she is farther away he follows.
    /// </summary>
    const float Near = 13, Far = 15;

    const float SinkSpeed = 20, SwingTime = 1.85f;

    [Authored] readonly SceneObject dedetectionATKPos = null!;
    [Authored] readonly BaseWeapon weapon = null!;
    [Authored] readonly TweenAnimation _TowerHuoRunDisappear = null!;
    [Authored] readonly SceneObject? appearCloud, pursueCloud, endAppearCloud;
    [Authored] float runPursueSpeed = 9;

    float runPursueDoneY;
    bool detectionATK, inPlayATKSound;

    // ---- appearing

    public void appear(DirectorTask task)
    {
        enter(appearCloud);
        doAni(task, "NiuAppearAni", _MoveAni.LengthOf("NiuAppearAni"));
    }

    public void runAppear(DirectorTask task)
    {
        enter(pursueCloud);
        setAniTri(T_IDLE);
        doAni(task, "NiuPursueAppearAni");
    }

    public void endAppear(DirectorTask task)
    {
        enter(endAppearCloud);
        detectionATK = weapon.Object.Active = false;
        setAniTri(T_XUNLUO);
        doAni(task, "NiuEndAppearAni", _MoveAni.LengthOf("NiuEndAppearAni"));
    }

    void enter(SceneObject? cloud)
    {
        runPursueDoneY = 0;
        play(SoundEvents.Play_NiuTou_Appear);
        appearCloud?.Active = false;
        pursueCloud?.Active = false;
        endAppearCloud?.Active = false;
        cloud?.Active = true;
    }

    /// <summary>Lets him patrol.</summary>
    public void xunluo(DirectorTask task)
    {
        runPursueDoneY = 0;
        setAniTri(T_XUNLUO);
        task.onSubTaskComplete();
    }

    // ---- the chase

    /// <summary>Starts the chase.</summary>
    public void runPursue(DirectorTask task)
    {
        runPursueDoneY = 0;
        setAniTri(T_PURSUE);
        detectionATK = true;
        weapon.init();
        weapon.Object.Active = true;
        runPursueSpeed *= speedScale();
        task.onSubTaskComplete();
    }

    // A hero whose heavy stream has a higher level rides faster, so he chases her faster.
    static float speedScale()
    {
        var (slowest, more) = UserDataManager.Instance.GetUserInfo()!.gameDiffLevel switch
        {
            DiffLevel.easy => (.8f, .11f),
            DiffLevel.normal => (.85f, .12f),
            DiffLevel.hard => (.9f, .13f),
            DiffLevel.superHard => (1, .13f),
            _ => (1, .1f),
        };
        return slowest + more * (HeroSkillManager.Instance.GetSkillLatestLevel(HeroSkillType.heavySwordStream) - 1);
    }

    protected override void PhysicsStep()
    {
        float way = runPursueSpeed * Time.Delta;
        if (detectionATK) pursue(way);
        else if (runPursueDoneY > 0) Object.Position2D += new Vector2(way, -runPursueDoneY * Time.Delta);
    }

    void pursue(float way)
    {
        float ahead = GamePlay.instance!.hero!.getAimPos().X - dedetectionATKPos.Position2D.X;
        if (ahead is >= Near and < Far) strike();
        else Object.Position2D += new Vector2(ahead < Near ? -way : way, 0);
    }

    void strike()
    {
        setAniTri(T_ATK);
        if (!inPlayATKSound) StartRoutine(swing());
    }

    IEnumerator<Wait> swing()
    {
        inPlayATKSound = true;
        play(SoundEvents.Play_NiuTouMaMian_Gouzi);
        yield return Wait.Seconds(SwingTime);
        inPlayATKSound = false;
    }

    // ---- leaving

    /// <summary>Ends the chase: he sinks away, and all enemies are removed.</summary>
    public void runPursueDone(DirectorTask task)
    {
        runPursueDoneY = SinkSpeed;
        detectionATK = false;
        setAniTri(T_IDLE);
        leave(task);
    }

    public void runDisappear(DirectorTask task)
    {
        _TowerHuoRunDisappear.PlayForward();
        leave(task);
    }

    static void leave(DirectorTask task)
    {
        play(SoundEvents.Play_NiuTou_Disappear);
        GamePlay.instance!.enemyManager.removeAllEnemy();
        task.onSubTaskComplete();
    }

    public void endDisAppear(DirectorTask task)
    {
        runPursueDoneY = 0;
        play(SoundEvents.Play_NiuTouMaMian_Disappear);
        weapon.Object.Active = false;
        doAni(task, "NiuEndDisAppearAni");
    }
}

/// <summary>The weapon of Ox-Head. It causes damage like any other weapon.</summary>
public sealed class BossDefence : BaseWeapon;
