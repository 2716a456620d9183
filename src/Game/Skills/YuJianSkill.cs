using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>The skill of riding a sword, which flies towards the player's finger. Selected automatically during a ride.</summary>
public sealed class YuJianSkill : BaseHeroSkill, IRawInputHandler
{
    readonly EventHelper eventHelper = new();
    YuJianSword? yuJianSword;
    Vector2 finger;
    bool isPressing;

    /// <summary>
    /// True while the player can steer the sword, false while a level's script does. If a finger is down when this becomes true, it steers at once.
    /// </summary>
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

    /// <summary>True while a finger is down, even if a level's script steers the sword.</summary>
    public bool isSteering { get; private set; }

    /// <summary>Despite its name, true from the first time that the player steers, until the scene ends. Stays true even when nobody rides.</summary>
    public override bool isAttacking => isPressing;
    public override Vector2 touchingPoint => finger;

    // A finger that was already down when the hero mounted the sword steers at once.
    bool IRawInputHandler.acceptsHeldFinger => true;

    /// <summary>Lets the player steer the sword.</summary>
    public override void init()
    {
        base.init();
        EnableInputController = true;
        GamePlay.instance!.inputManager.switchInputHandler(this);
    }

    /// <summary>Applies the settings of the heavy sword stream to the ridden sword. Ignores other settings.</summary>
    public override void SetSkillData(DataAsset? config)
    {
        yuJianSword = GamePlay.instance!.swordManager.YuJianSword;
        if (config is not StreamData { heavyData: { } heavy } stream) return;
        yuJianSword?.initData(stream.shootDamage, heavy.hitTime, heavy.YujianRecover, heavy.YujianNormalSpeedFactor,
            heavy.YujianSpeedInBlackHoleFactor);
    }

    /// <summary>Called when the ride ends and the hero gets another skill. Sets isSteering to false.</summary>
    public override void unInit()
    {
        isSteering = false;
        base.unInit();
    }

    // ---- input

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
