using static Vorlane.CommonEvent;

namespace Vorlane;

/// A skill that gathers while a finger is held and strikes when it lifts. Lifted in the cancel zone, it gives up and costs nothing.
/// begun, ended: tell the hero.
public abstract class HeldSkill(ID begun, ID ended) : BaseHeroSkill, IRawInputHandler
{
    protected readonly EventHelper evt = new();
    Vector2 finger;

    protected static GamePlay game => GamePlay.instance!;
    protected static SoundController sound => SoundController.Instance;
    protected static UI_HeroSkillTips? tips => UI_HeroSkillTips.Current;

    public override Vector2 touchingPoint => finger;
    public override bool isAttacking => isPressing;
    protected bool isPressing { get; private set; }

    public override void init()
    {
        base.init();
        evt.addListener(ID.OnEnergyEnable, onEnergyEnable);
        game.inputManager.switchInputHandler(this);
    }

    public override void unInit()
    {
        end(strikes: false);
        evt.removeAllListener();
        base.unInit();
    }

    // ---- what a skill does

    /// Why a press is refused before anything else is asked.
    protected virtual bool refuses(SkillAvailableResult answer) => answer != SkillAvailableResult.Usable;

    /// False when it cannot begin after all.
    protected abstract bool begin();

    /// In every frame of the press.
    protected virtual void move() { }
    protected abstract void strike();
    protected abstract void cancel();

    // ---- the finger

    void IRawInputHandler.onMoveStart(Vector2 point)
    {
        if (isAttacking) return; // the last one still strikes
        var answer = HeroSkillManager.Instance.IsCanUseSkill(skillType, 1);
        if (refuses(answer))
        {
            tips?.showNoEnergyTips(answer);
            return;
        }
        finger = point;
        isPressing = begin();
        if (isPressing)
        {
            evt.fireEvent(begun);
            tips?.setActCancle(true);
        }
        evt.fireEvent(ID.onShowHideSkillBtnUI, false);
        evt.fireEvent(ID.onShowHideTopButton, false);
    }

    void IRawInputHandler.onMove(Vector2 point, Vector2 externPoint)
    {
        if (!isPressing) return;
        finger = point;
        tips?.updateCancelState(point);
        move();
    }

    void IRawInputHandler.onMoveEnd(Vector2 point)
    {
        if (isPressing) finger = point;
        end(strikes: tips?.isInCancel() != true);
    }

    void IRawInputHandler.giveUp() => end(strikes: false);

    /// With the last enemy gone there is nobody to strike, and nothing to pay for.
    bool onEnergyEnable(CommonEvent eventObj)
    {
        if (eventObj.eventData is EnergyParam { Enable: false }) end(strikes: false);
        return false;
    }

    protected void end(bool strikes)
    {
        if (!isPressing) return;
        isPressing = false;
        tips?.setActCancle(false);
        evt.fireEvent(ended, new HeroAni.ControlEndParam(strikes ? HeroAni.ControlEndType.shootForward : HeroAni.ControlEndType.giveup,
            finger));
        if (strikes) strike();
        else cancel();
    }
}
