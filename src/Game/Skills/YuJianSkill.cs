using static Vorlane.CommonEvent;

namespace Vorlane;

/// Rides a sword: it flies to the finger.
public sealed class YuJianSkill : BaseHeroSkill, IRawInputHandler
{
    readonly EventHelper eventHelper = new();
    YuJianSword? yuJianSword;
    Vector2 finger;
    bool isPressing;

    /// false: the script flies it. A finger that is still down afterwards steers again.
    public bool EnableInputController
    {
        get;
        set
        {
            field = value;
            if (!value || !isSteering) return;
            yuJianSword?.MoveStart(finger);
            yuJianSword?.Move(finger);
        }
    }

    /// A finger steers.
    public bool isSteering { get; private set; }

    /// From the first press on.
    public override bool isAttacking => isPressing;
    public override Vector2 touchingPoint => finger;

    /// The finger that was down when she mounted steers at once.
    bool IRawInputHandler.joinsPress => true;

    public override void init()
    {
        base.init();
        EnableInputController = true;
        GamePlay.instance!.inputManager.switchInputHandler(this);
    }

    public override void SetSkillData(DataAsset? config)
    {
        yuJianSword = GamePlay.instance!.swordManager.YuJianSword;
        if (config is not StreamData { heavyData: { } heavy } stream) return;
        yuJianSword?.initData(stream.shootDamage, heavy.hitTime, heavy.YujianRecover, heavy.YujianNormalSpeedFactor,
            heavy.YujianSpeedInBlackHoleFactor);
    }

    public override void unInit()
    {
        isSteering = false;
        base.unInit();
    }

    // ---- the finger

    void IRawInputHandler.onMoveStart(Vector2 point)
    {
        finger = point;
        eventHelper.fireEvent(ID.OnPlayerPressStart, this);
        yuJianSword?.MoveStart(point);
        isPressing = isSteering = true;
        eventHelper.fireEvent(ID.onShowHideSkillBtnUI, false);
        eventHelper.fireEvent(ID.onShowHideTopButton, false);
    }

    void IRawInputHandler.onMove(Vector2 point, Vector2 externPoint)
    {
        finger = point;
        if (EnableInputController) yuJianSword?.Move(point);
    }

    void IRawInputHandler.onMoveEnd(Vector2 point) => OnPressEnd(point);
    void IRawInputHandler.giveUp() => OnPressEnd(finger);

    void OnPressEnd(Vector2 point)
    {
        finger = point;
        isSteering = false;
        eventHelper.fireEvent(ID.OnPlayerPressEnd, this);
        if (EnableInputController) yuJianSword?.MoveEnd(point);
    }
}
