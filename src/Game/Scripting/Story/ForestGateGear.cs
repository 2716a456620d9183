using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>Script steps for a gate that opens after three tokens have flown to it.</summary>
public sealed class ForestGateGear : StoryPiece
{
    const float BetweenTokens = .8f;

    /// <summary>Each token in the gate: inactive (gateObj) and lit up (gateActiveAni).</summary>
    [Authored] readonly SceneObject gateObj1 = null!, gateActiveAni1 = null!, gateObj2 = null!, gateActiveAni2 = null!,
        gateObj3 = null!, gateActiveAni3 = null!;
    [Authored] readonly SceneObject centerObj = null!, centerActiveAni = null!;

    /// <summary>Animations in which the tokens fly to the gate.</summary>
    [Authored] readonly TweenAnimation flyGateObj1 = null!, flyGateObj2 = null!, flyGateObj3 = null!;

    /// <summary>Holds the barrier that closes the gate.</summary>
    [Authored] readonly FieldCore field = null!;

    public void activeGateObj1(DirectorTask task) => lightUp(task, gateObj1, gateActiveAni1);
    public void activeGateObj2(DirectorTask task) => lightUp(task, gateObj2, gateActiveAni2);
    public void activeGateObj3(DirectorTask task) => lightUp(task, gateObj3, gateActiveAni3);

    static void lightUp(DirectorTask task, SceneObject resting, SceneObject lit)
    {
        lightUp(resting, lit);
        task.onSubTaskComplete();
    }

    static void lightUp(SceneObject resting, SceneObject lit) => (resting.Active, lit.Active) = (false, true);

    public void flyGateObj1Ani(DirectorTask task) => StartRoutine(fly(task, flyGateObj1));
    public void flyGateObj2Ani(DirectorTask task) => StartRoutine(fly(task, flyGateObj2));
    public void flyGateObj3Ani(DirectorTask task) => StartRoutine(fly(task, flyGateObj3));

    IEnumerator<Wait> fly(DirectorTask task, TweenAnimation token)
    {
        yield return StartRoutine(fly(token));
        task.onSubTaskComplete();
    }

    static IEnumerator<Wait> fly(TweenAnimation token)
    {
        token.Object.Active = true;
        token.PlayForward();
        play(SoundEvents.Play_Warn_FuWen);
        yield return Wait.Seconds(1);
        play(SoundEvents.Play_UI_Get_Ob_Fly);
        yield return Wait.Seconds(5);
        token.Object.Active = false;
        play(SoundEvents.Play_Warn_FuWen);
    }

    /// <summary>Lets all tokens fly to the gate, one shortly after the other. Each lights up when it arrives.</summary>
    public void flyAllGateObjs(DirectorTask task) => StartRoutine(flyAll(task));

    IEnumerator<Wait> flyAll(DirectorTask task)
    {
        StartRoutine(flyHome(flyGateObj1, gateObj1, gateActiveAni1));
        yield return Wait.Seconds(BetweenTokens);
        StartRoutine(flyHome(flyGateObj2, gateObj2, gateActiveAni2));
        yield return Wait.Seconds(BetweenTokens);
        yield return StartRoutine(flyHome(flyGateObj3, gateObj3, gateActiveAni3));
        task.onSubTaskComplete();
    }

    IEnumerator<Wait> flyHome(TweenAnimation token, SceneObject resting, SceneObject lit)
    {
        yield return StartRoutine(fly(token));
        lightUp(resting, lit);
    }

    public void activeGateGear(DirectorTask task)
    {
        centerObj.Active = false;
        centerActiveAni.Active = true;
        field.destoryDirect();
        finishAfter(task, 3);
    }
}

/// <summary>Script steps for one of the tokens where the player wins it. It floats until the hero takes it.</summary>
public sealed class GetForestGateObj : StoryPiece
{
    [Authored] readonly SceneObject gateObj = null!, getVFX = null!;
    [Authored] readonly TweenAnimation idleAnimation = null!, getAnimation = null!;

    public void hide(DirectorTask task)
    {
        gateObj.Active = false;
        idleAnimation.PlayForward();
        task.onSubTaskComplete();
    }

    public void getObj(DirectorTask task) => StartRoutine(flyToHero(task));

    IEnumerator<Wait> flyToHero(DirectorTask task)
    {
        idleAnimation.Pause();
        getAnimation.PlayForward();
        play(SoundEvents.Play_UI_Get_Ob_Fly);
        yield return Wait.Seconds(4);
        getVFX.Position = gateObj.Position;
        getVFX.Active = true;
        gateObj.Active = false;
        play(SoundEvents.Play_Warn_FuWen);
        yield return Wait.Seconds(1);
        task.onSubTaskComplete();
    }
}
