namespace Vorlane;

/// <summary>A crosshair around a target at which the player aims with a stroke. It closes around the target when it appears.</summary>
public sealed class ActorCrosshair : Component
{
    const string AimAnimName = "AimAni", LockInAnimName = "LockInAni", LockAnimName = "LockAni";

    [Authored] readonly KeyframePlayer _Anim = null!;
    [Authored] readonly AnimationEventHandler _EventHandler = null!;

    /// <summary>The pivot's distance from the centre is the radius at which the pointers stand, and its scale is theirs.</summary>
    [Authored] readonly SceneObject _PivotPoint = null!, _PointerParent = null!;

    /// <summary>The ring around the target.</summary>
    [Authored] readonly Sprite _Huan = null!;

    /// <summary>Fraction of the ring's radius within which swords are aimed.</summary>
    [Authored] readonly float inner = 1;

    /// <summary>Sprites of the ring around the first target, used in turn each time the crosshair appears.</summary>
    [Authored] readonly ImageAsset[] first = [];

    /// <summary>Sprite of the ring around all other targets.</summary>
    [Authored] readonly ImageAsset other = null!;

    /// <summary>Shows how many swords the target will get.</summary>
    [Authored] readonly AimSign sign = null!;

    /// <summary>Offset of the sign from the centre of the ring, in units.</summary>
    [Authored] readonly Vector2 signPlace = new(1.7f, 1.5f);

    CrosshairPointers currentPointers = null!;
    int showCount; // how often the crosshair has appeared

    /// <summary>The target that the crosshair surrounds. Must be set before UpdateCrosshair is called.</summary>
    public BaseActor? actor { get; set; }

    /// <summary>Prepares the animation, and the list of pointers (marks around the ring, one for each sword).</summary>
    protected override void Wake()
    {
        currentPointers = new(_PointerParent);
        _EventHandler.OnEventHandler = OnAimAnimEnd;
    }

    /// <summary>
    /// Turns a half ring of a crosshair to the side from which the swords will come. The ring is drawn behind a target of normal
    /// size, and in front of a giant.
    /// </summary>
    public static void SetupRing(Sprite ring, BaseActor target)
    {
        const int behind = -1, before = 31;
        const float giant = 2; // smallest aim radius of a giant, in units
        ring.Order = target.GetPreciseAimRadius() < giant ? behind : before;
        ring.FlipX = GamePlay.instance?.heroSkillManager?.curSkill is SwordStream { line: { segmentCount: > 0 } line }
            && line[line.segmentCount].X > target.getAimPos().X;
    }

    /// <summary>Returns true for a moment after the target was hit. Its crosshair is hidden for that time, so that only the hit is visible.</summary>
    public static bool IsHiddenByHit(BaseActor target) => target is BaseEnemy { wasJustHit: true };

    /// <summary>
    /// Shows the crosshair. num: number of swords that will fly to the target. position: centre of the crosshair in the world.
    /// animDuration: seconds in which it closes around the target; 0 for the usual time. isFirst: true for the target nearest to
    /// the finger.
    /// </summary>
    public void UpdateCrosshair(int num, Vector2 position, float animDuration, bool isFirst)
    {
        if (!Object.Active)
        {
            Object.Active = true;
            showCount++;
            _Anim.Play(AimAnimName, animDuration > 0 ? _Anim.LengthOf(AimAnimName) / animDuration : 1);
        }
        _Huan.Picture = isFirst ? first[showCount % first.Length] : other;
        SetupRing(_Huan, actor!);
        Object.Position2D = position;
        sign.movePos(position + signPlace);
        sign.setMarkNum(num);
        currentPointers.arrange(num, _PivotPoint.LocalPosition.AsVector2().Length(), _PivotPoint.LocalScale);
        _Huan.Enabled = _PointerParent.Active = sign.Object.Active = !IsHiddenByHit(actor!);
    }

    void OnAimAnimEnd()
    {
        _Anim.Play(LockInAnimName);
        _Anim.Queue(LockAnimName);
        SoundController.Instance.PlaySoundClickedEvent(SoundController.UIClickedEvents.Play_MiaoZhun);
    }

    /// <summary>
    /// Returns a random point in the upper right quarter of the crosshair, in world coordinates. Each sword flies to a point of
    /// its own.
    /// </summary>
    public Vector2 GetRandomAimPoint()
    {
        float reach = _Huan.Bounds.Width / 2 * inner;
        return Object.Position2D + new Vector2(App.Current.Random.Range(0, reach), App.Current.Random.Range(0, reach));
    }

    /// <summary>Hides the crosshair. Does nothing if it is hidden already.</summary>
    public void Hide()
    {
        if (!Object.Active) return;
        currentPointers.clear();
        Object.Active = false;
    }
}
