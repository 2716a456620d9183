using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>
/// Script steps for the gate that players can choose between the rounds of a fight in the tower. It hangs out of reach and sinks after each round.
/// </summary>
public sealed class TowerChooseDirector : Component
{
    const float StepDown = 3, StepTime = 1;

    /// <summary>A position that the player can't reach.</summary>
    static readonly Vector3 Away = new(1000, 1000, 0);

    [Authored] readonly TweenAnimation OpenGateObj = null!;
    [Authored] readonly TriggerGear OpenGear = null!;

    /// <summary>Narrows to nothing while the hero vanishes.</summary>
    [Authored] readonly SceneObject? colseani;

    readonly EventHelper eventHelper = new();

    protected override void Start() => eventHelper.addListener(CommonEvent.ID.onTransFormHero, onTransFormHero);
    protected override void OnDestroyed() => eventHelper.removeAllListener();

    /// <summary>Shows the gate and lets the player choose it.</summary>
    public void openChoose(DirectorTask task)
    {
        OpenGateObj.Object.Active = OpenGear.Object.Active = true;
        OpenGear.setEnable(true);
        task.onSubTaskComplete();
    }

    /// <summary>Plays the gate's animation and moves the exit out of reach.</summary>
    public void closeChoose(DirectorTask task)
    {
        OpenGateObj.PlayForward();
        OpenGear.Object.Active = false;
        OpenGear.Object.Position = Away;
        task.onSubTaskComplete();
    }

    /// <summary>Lowers the gate after a round.</summary>
    public void roundPassChangePos(DirectorTask task)
    {
        lower(OpenGateObj.Object);
        lower(OpenGear.Object);
        task.onSubTaskComplete();
    }

    public void playFinalGateSound() => SoundController.Instance.PlaySoundEvent(SoundEvents.Play_Long_Bridge);

    static void lower(SceneObject part) => part.MoveTo(part.Position2D - new Vector2(0, StepDown), StepTime);

    bool onTransFormHero(CommonEvent eventObj)
    {
        colseani?.ScaleTo(new Vector2(0, colseani.LocalScale.Y), .1f);
        return false;
    }
}

/// <summary>Script steps for the last gate of a tower floor. It shines, its exit opens without being hit, and the hero leaps into it.</summary>
public sealed class TowerGateDirector : Component
{
    [Authored] readonly TriggerGear gateGear = null!;
    [Authored] readonly MazeStone gateMaze = null!;
    [Authored] readonly SceneObject[] vfx = [];
    [Authored] readonly SceneObject heroJumpPos = null!;

    public void heroJump(DirectorTask task)
    {
        GamePlay.instance!.hero!.storyJump(heroJumpPos.Position);
        CameraManager.instance?.setFollowOb(null);
        task.onSubTaskComplete();
    }

    public void openGear(DirectorTask task)
    {
        gateMaze.openDirect(gateGear);
        task.onSubTaskComplete();
    }

    public void playGateAni(DirectorTask task)
    {
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_Green_StrongLight);
        foreach (var light in vfx) light.Active = true;
        task.onSubTaskComplete();
    }
}

/// <summary>A door of the tower. It swings open, and light shines out.</summary>
public sealed class TowerTrans : Component
{
    const float LightAfter = .3f;

    [Authored] readonly Figure animation = null!;
    [Authored] readonly SceneObject openVFX = null!;

    public void openGate(DirectorTask task)
    {
        animation.Play("open", loops: false);
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_OpenDoor);
        StartRoutine(light(task));
    }

    IEnumerator<Wait> light(DirectorTask task)
    {
        yield return Wait.Seconds(LightAfter);
        openVFX.Active = true;
        task.onSubTaskComplete();
    }
}

/// <summary>The tower in the distance, which appears out of the mist after some seconds.</summary>
public sealed class CutsTowerTrans : Component
{
    const float Hidden = 8, FadeTime = 5;

    [Authored(Main = true)] readonly Drawable oldTower = null!;

    protected override void Start() => StartRoutine(fade());

    IEnumerator<Wait> fade()
    {
        yield return Wait.Seconds(Hidden);
        App.Current.Tweens.Number(oldTower, 0, 1, FadeTime, seen => oldTower.Values.Set("_ScreenAlpha", seen));
    }
}

/// <summary>Script step that makes the button for the hero's status shine.</summary>
public sealed class LightStateBtnDirect : Component
{
    readonly EventHelper eventHelper = new();

    public void lightStateBtn(DirectorTask task)
    {
        eventHelper.fireEvent(CommonEvent.ID.onLightStateBtn);
        task.onSubTaskComplete();
    }
}

/// <summary>Script step that activates enemies which were inactive in the level.</summary>
public sealed class GuideSummonDirector : Component
{
    [Authored(Main = true)] readonly BaseEnemy[] summonEnemys = [];

    public void activeEnemys(DirectorTask task)
    {
        GamePlay.instance!.enemyManager.addInactiveEnemy(summonEnemys);
        task.onSubTaskComplete();
    }
}
