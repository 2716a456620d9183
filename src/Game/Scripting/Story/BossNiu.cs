using static Vorlane.SoundController;
using static Vorlane.UserDataManager;

namespace Vorlane;

/// <summary>
/// Component with script steps for Ox-Head, a boss who fetches the dead, in the scenes before his fight. He appears, patrols, and chases the
/// hero through a level, striking with his hook.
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

    /// <summary>Script step: lets him appear at the first meeting. Done when he is there.</summary>
    public void appear(DirectorTask task)
    {
        enter(appearCloud);
        doAni(task, "NiuAppearAni", _MoveAni.LengthOf("NiuAppearAni"));
    }

    /// <summary>Script step: lets him appear for the chase. The script continues while he does.</summary>
    public void runAppear(DirectorTask task)
    {
        enter(pursueCloud);
        setAniTri(T_IDLE);
        doAni(task, "NiuPursueAppearAni");
    }

    /// <summary>Script step: lets him appear after the chase, patrolling and without his weapon. Done when he is there.</summary>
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

    /// <summary>Script step: lets him patrol from now on.</summary>
    public void xunluo(DirectorTask task)
    {
        runPursueDoneY = 0;
        setAniTri(T_XUNLUO);
        task.onSubTaskComplete();
    }

    // ---- the chase

    /// <summary>Script step: starts the chase. He follows the hero and strikes until runPursueDone is called.</summary>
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

    /// <summary>
    /// Moves him during the chase: he runs after the hero, stops 13 to 15 units behind her, and strikes. When the chase is over,
    /// lets him sink away.
    /// </summary>
    protected override void PhysicsStep()
    {
        float distance = runPursueSpeed * Time.Delta;
        if (detectionATK) pursue(distance);
        else if (runPursueDoneY > 0) Object.Position2D += new Vector2(distance, -runPursueDoneY * Time.Delta);
    }

    void pursue(float distance)
    {
        float ahead = GamePlay.instance!.hero!.getAimPos().X - dedetectionATKPos.Position2D.X;
        if (ahead is >= Near and < Far) strike();
        else Object.Position2D += new Vector2(ahead < Near ? -distance : distance, 0);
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

    /// <summary>Script step: ends the chase and removes all enemies of the level. He sinks away while the script continues.</summary>
    public void runPursueDone(DirectorTask task)
    {
        runPursueDoneY = SinkSpeed;
        detectionATK = false;
        setAniTri(T_IDLE);
        leave(task);
    }

    /// <summary>Script step: removes all enemies of the level and starts his disappearance. The script continues while he disappears.</summary>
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

    /// <summary>Script step: lets him disappear after the last meeting. The script continues while he does.</summary>
    public void endDisAppear(DirectorTask task)
    {
        runPursueDoneY = 0;
        play(SoundEvents.Play_NiuTouMaMian_Disappear);
        weapon.Object.Active = false;
        doAni(task, "NiuEndDisAppearAni");
    }
}

/// <summary>The hook with which Ox-Head strikes during the chase. Despite its name, a weapon: it causes damage like any other.</summary>
public sealed class BossDefence : BaseWeapon;
