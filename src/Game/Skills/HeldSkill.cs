using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>
/// Base class for skills that charge while a finger is held and strike when it is lifted. If it is lifted in the cancel zone of
/// the screen, the skill is cancelled and costs nothing. The events begun and ended are raised when charging begins and ends.
/// </summary>
public abstract class HeldSkill(ID begun, ID ended) : BaseHeroSkill, IRawInputHandler
{
    /// <summary>Raises and receives the events of the skill.</summary>
    protected readonly EventHelper eventHelper = new();
    Vector2 finger;

    /// <summary>The running level, short for GamePlay.instance.</summary>
    protected static GamePlay game => GamePlay.instance!;

    /// <summary>Plays the game's sounds, short for SoundController.Instance.</summary>
    protected static SoundController sound => SoundController.Instance;

    /// <summary>The displays for the hero's skills on the screen. Null if there are none.</summary>
    protected static UI_HeroSkillTips? skillPanel => UI_HeroSkillTips.Current;

    public override Vector2 touchingPoint => finger;

    /// <summary>Despite its name, true while the skill is being charged, and false while it strikes.</summary>
    public override bool isAttacking => isPressing;

    /// <summary>True while the skill is being charged.</summary>
    protected bool isPressing { get; private set; }

    /// <summary>Lets the player control the skill. If the fight ends or the hero dies while the skill is being charged, it is cancelled.</summary>
    public override void init()
    {
        base.init();
        eventHelper.addListener(ID.OnEnergyEnable, onEnergyEnable);
        game.inputManager.switchInputHandler(this);
    }

    /// <summary>Cancels the charging, since another skill is selected.</summary>
    public override void unInit()
    {
        end(strikes: false);
        eventHelper.removeAllListener();
        base.unInit();
    }

    // ---- what a skill does

    /// <summary>
    /// Returns true to refuse the skill when the player starts to use it. result: Usable, or the reason why the skill can't be
    /// used now. By default, any such reason refuses the skill.
    /// </summary>
    protected virtual bool isBlockedBy(SkillAvailableResult result) => result != SkillAvailableResult.Usable;

    /// <summary>
    /// Called when a finger is put down. The override begins to charge and returns true. If it returns false, the skill doesn't
    /// begin.
    /// </summary>
    protected abstract bool begin();

    /// <summary>Called in every frame while the finger is held, after touchingPoint was updated.</summary>
    protected virtual void move() { }

    /// <summary>Called when charging ends without being cancelled. The override attacks, and pays for it.</summary>
    protected abstract void strike();

    /// <summary>Called when charging is cancelled. The override hides what it has shown.</summary>
    protected abstract void cancel();

    // ---- input

    void IRawInputHandler.onMoveStart(Vector2 point)
    {
        if (isAttacking) return; // the previous strike isn't over yet
        var result = HeroSkillManager.Instance.IsCanUseSkill(skillType, 1);
        if (isBlockedBy(result))
        {
            skillPanel?.showNoEnergyTips(result);
            return;
        }
        finger = point;
        isPressing = begin();
        if (isPressing)
        {
            eventHelper.fireEvent(begun);
            skillPanel?.setActCancle(true);
        }
        eventHelper.fireEvent(ID.onShowHideSkillBtnUI, false);
        eventHelper.fireEvent(ID.onShowHideTopButton, false);
    }

    void IRawInputHandler.onMove(Vector2 point, Vector2 externPoint)
    {
        if (!isPressing) return;
        finger = point;
        skillPanel?.updateCancelState(point);
        move();
    }

    void IRawInputHandler.onMoveEnd(Vector2 point)
    {
        if (isPressing) finger = point;
        end(strikes: skillPanel?.isInCancel() != true);
    }

    void IRawInputHandler.giveUp() => end(strikes: false);

    // The last enemy is gone: there is nothing to hit, so the skill is cancelled and costs nothing.
    bool onEnergyEnable(CommonEvent eventObj)
    {
        if (eventObj.eventData is EnergyParam { Enable: false }) end(strikes: false);
        return false;
    }

    /// <summary>Ends charging: the skill strikes if strikes is true, otherwise it is cancelled. Does nothing if it isn't being charged.</summary>
    protected void end(bool strikes)
    {
        if (!isPressing) return;
        isPressing = false;
        skillPanel?.setActCancle(false);
        eventHelper.fireEvent(ended, new HeroAni.ControlEndParam(strikes ? HeroAni.ControlEndType.shootForward : HeroAni.ControlEndType.giveup,
            finger));
        if (strikes) strike();
        else cancel();
    }
}
