using static Vorlane.CommonEvent;

namespace Vorlane;

/// Rides a sword: it flies to the finger.
public sealed class YuJianSkill : BaseHeroSkill, IRawInputHandler
{
    readonly EventHelper _EventHelper = new();
    YuJianSword? _YuJianSword;
    Vector2 finger;
    bool _IsPressing;

    /// false: the script flies it. A finger that is still down afterwards steers again.
    public bool EnableInputController
    {
        get;
        set
        {
            field = value;
            if (!value || !isSteering) return;
            _YuJianSword?.MoveStart(finger);
            _YuJianSword?.Move(finger);
        }
    }

    /// A finger steers.
    public bool isSteering { get; private set; }

    /// From the first press on.
    public override bool isAttacking => _IsPressing;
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
        _YuJianSword = GamePlay.instance!.swordManager.YuJianSword;
        if (config is not StreamData { heavyData: { } heavy } stream) return;
        _YuJianSword?.initData(stream.shootDamage, heavy.hitTime, heavy.YujianRecover, heavy.YujianNormalSpeedFactor,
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
        _EventHelper.fireEvent(ID.OnPlayerPressStart, this);
        _YuJianSword?.MoveStart(point);
        _IsPressing = isSteering = true;
        _EventHelper.fireEvent(ID.onShowHideSkillBtnUI, false);
        _EventHelper.fireEvent(ID.onShowHideTopButton, false);
    }

    void IRawInputHandler.onMove(Vector2 point, Vector2 externPoint)
    {
        finger = point;
        if (EnableInputController) _YuJianSword?.Move(point);
    }

    void IRawInputHandler.onMoveEnd(Vector2 point) => OnPressEnd(point);
    void IRawInputHandler.giveUp() => OnPressEnd(finger);

    void OnPressEnd(Vector2 point)
    {
        finger = point;
        isSteering = false;
        _EventHelper.fireEvent(ID.OnPlayerPressEnd, this);
        if (EnableInputController) _YuJianSword?.MoveEnd(point);
    }
}
