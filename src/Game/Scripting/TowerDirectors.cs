using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>
/// Component with script steps for a gate that hangs out of reach during a fight in the tower. The gate sinks a little after each wave of
/// enemies. After the last wave, the hero can leave through it.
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

    /// <summary>Starts to listen for the moment when the hero vanishes through the gate, which closes it.</summary>
    protected override void Start() => eventHelper.addListener(CommonEvent.ID.onTransFormHero, onTransFormHero);

    /// <summary>Stops listening for the moment when the hero vanishes through the gate.</summary>
    protected override void OnDestroyed() => eventHelper.removeAllListener();

    /// <summary>Script step: shows the gate and enables its switch. When the player hits the switch, the hero can leave through the gate.</summary>
    public void openChoose(DirectorTask task)
    {
        OpenGateObj.Object.Active = OpenGear.Object.Active = true;
        OpenGear.setEnable(true);
        task.onSubTaskComplete();
    }

    /// <summary>Script step: starts to close the gate, moves its switch out of reach, and continues at once.</summary>
    public void closeChoose(DirectorTask task)
    {
        OpenGateObj.PlayForward();
        OpenGear.Object.Active = false;
        OpenGear.Object.Position = Away;
        task.onSubTaskComplete();
    }

    /// <summary>
    /// Script step: lowers the gate by 3 units, and continues at once. Used after each wave of enemies, because the gate first
    /// hangs out of the player's reach.
    /// </summary>
    public void roundPassChangePos(DirectorTask task)
    {
        lower(OpenGateObj.Object);
        lower(OpenGear.Object);
        task.onSubTaskComplete();
    }

    /// <summary>Plays the sound of the gate. Called by the gate's animation when the gate has closed.</summary>
    public void playFinalGateSound() => SoundController.Instance.PlaySoundEvent(SoundEvents.Play_Long_Bridge);

    static void lower(SceneObject part) => part.MoveTo(part.Position2D - new Vector2(0, StepDown), StepTime);

    bool onTransFormHero(CommonEvent eventObj)
    {
        colseani?.ScaleTo(new Vector2(0, colseani.LocalScale.Y), .1f);
        return false;
    }
}

/// <summary>
/// Component with script steps for the last gate of a tower floor. It shines, its exit opens without being hit, and the hero
/// leaps into it.
/// </summary>
public sealed class TowerGateDirector : Component
{
    [Authored] readonly TriggerGear gateGear = null!;
    [Authored] readonly MazeStone gateMaze = null!;
    [Authored] readonly SceneObject[] vfx = [];
    [Authored] readonly SceneObject heroJumpPos = null!;

    /// <summary>Script step: lets the hero leap into the gate while the camera stays behind. The script continues at once.</summary>
    public void heroJump(DirectorTask task)
    {
        GamePlay.instance!.hero!.storyJump(heroJumpPos.Position);
        CameraManager.instance?.setFollowOb(null);
        task.onSubTaskComplete();
    }

    /// <summary>Script step: opens the gate's exit, without the player having to hit it. This also chooses the next level.</summary>
    public void openGear(DirectorTask task)
    {
        gateMaze.openDirect(gateGear);
        task.onSubTaskComplete();
    }

    /// <summary>Script step: lets the gate shine from now on, with a sound, and continues at once.</summary>
    public void playGateAni(DirectorTask task)
    {
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_Green_StrongLight);
        foreach (var light in vfx) light.Active = true;
        task.onSubTaskComplete();
    }
}

/// <summary>Component with a script step for a door of the tower, which swings open and lets light shine out.</summary>
public sealed class TowerTrans : Component
{
    const float LightAfter = .3f;

    [Authored] readonly Figure animation = null!;
    [Authored] readonly SceneObject openVFX = null!;

    /// <summary>Script step: opens the door. Done when the light shines out.</summary>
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

/// <summary>Lets the tower in the distance appear out of the mist: hidden for eight seconds, then faded in.</summary>
public sealed class CutsTowerTrans : Component
{
    const float Hidden = 8, FadeTime = 5;

    [Authored(Main = true)] readonly Drawable oldTower = null!;

    /// <summary>Starts the wait, after which the tower fades in.</summary>
    protected override void Start() => StartRoutine(fade());

    IEnumerator<Wait> fade()
    {
        yield return Wait.Seconds(Hidden);
        App.Current.Tweens.Number(oldTower, 0, 1, FadeTime, seen => oldTower.Values.Set("_ScreenAlpha", seen));
    }
}

/// <summary>Component with a script step that makes the button for the hero's status shine, so that the player finds it.</summary>
public sealed class LightStateBtnDirect : Component
{
    readonly EventHelper eventHelper = new();

    /// <summary>Script step: makes the button for the hero's status shine.</summary>
    public void lightStateBtn(DirectorTask task)
    {
        eventHelper.fireEvent(CommonEvent.ID.onLightStateBtn);
        task.onSubTaskComplete();
    }
}

/// <summary>Component with a script step that activates enemies which were inactive in the level.</summary>
public sealed class GuideSummonDirector : Component
{
    [Authored(Main = true)] readonly BaseEnemy[] summonEnemys = [];

    /// <summary>Script step: activates the listed enemies.</summary>
    public void activeEnemys(DirectorTask task)
    {
        GamePlay.instance!.enemyManager.addInactiveEnemy(summonEnemys);
        task.onSubTaskComplete();
    }
}
