using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>Component with script steps for a gate that opens after three tokens have flown to it.</summary>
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

    /// <summary>Script step: lights up the first token in the gate.</summary>
    public void activeGateObj1(DirectorTask task) => lightUp(task, gateObj1, gateActiveAni1);

    /// <summary>Script step: lights up the second token in the gate.</summary>
    public void activeGateObj2(DirectorTask task) => lightUp(task, gateObj2, gateActiveAni2);

    /// <summary>Script step: lights up the third token in the gate, and continues at once.</summary>
    public void activeGateObj3(DirectorTask task) => lightUp(task, gateObj3, gateActiveAni3);

    static void lightUp(DirectorTask task, SceneObject resting, SceneObject lit)
    {
        lightUp(resting, lit);
        task.onSubTaskComplete();
    }

    static void lightUp(SceneObject resting, SceneObject lit) => (resting.Active, lit.Active) = (false, true);

    /// <summary>Script step: lets the first token fly to the gate, which takes six seconds. Doesn't light it up there.</summary>
    public void flyGateObj1Ani(DirectorTask task) => StartRoutine(fly(task, flyGateObj1));

    /// <summary>Script step: lets the second token fly to the gate, which takes six seconds. Doesn't light it up there.</summary>
    public void flyGateObj2Ani(DirectorTask task) => StartRoutine(fly(task, flyGateObj2));

    /// <summary>Script step: lets the third token fly to the gate, which takes six seconds. Doesn't light it up there.</summary>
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

    /// <summary>Script step: lets all three tokens fly to the gate, one shortly after the other. Each lights up when it arrives.</summary>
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

    /// <summary>Script step: opens the gate. Its centre lights up and the barrier breaks. Takes three seconds.</summary>
    public void activeGateGear(DirectorTask task)
    {
        centerObj.Active = false;
        centerActiveAni.Active = true;
        field.destoryDirect();
        finishAfter(task, 3);
    }
}

/// <summary>Component with script steps for a token that the player wins: it floats in the level until it flies to the hero.</summary>
public sealed class GetForestGateObj : StoryPiece
{
    [Authored] readonly SceneObject gateObj = null!, getVFX = null!;
    [Authored] readonly TweenAnimation idleAnimation = null!, getAnimation = null!;

    /// <summary>Script step: hides the token, and starts the animation in which it floats. The token appears when its object is activated.</summary>
    public void hide(DirectorTask task)
    {
        gateObj.Active = false;
        idleAnimation.PlayForward();
        task.onSubTaskComplete();
    }

    /// <summary>Script step: lets the token fly to the hero, who receives it with a flash. Takes five seconds.</summary>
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
