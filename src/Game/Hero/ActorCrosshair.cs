namespace Vorlane;

/// Closes round an actor that a stroke aims at.
public sealed class ActorCrosshair : Component
{
    const string AimAnimName = "AimAni", LockInAnimName = "LockInAni", LockAnimName = "LockAni";

    [Authored] readonly KeyframePlayer _Anim = null!;
    [Authored] readonly AnimationEventHandler _EventHandler = null!;

    /// Its distance from the middle is that of the pointers, and its scale theirs.
    [Authored] readonly SceneObject _PivotPoint = null!, _PointerParent = null!;

    /// The ring, and which part of it swords fly into.
    [Authored] readonly Sprite _Huan = null!;
    [Authored] readonly float inner = 1;

    /// How it looks round the first target, each time another one, and round the others, so that a crowd stays in sight.
    [Authored] readonly Picture[] first = [];
    [Authored] readonly Picture other = null!;

    /// Beside the ring, from its middle.
    [Authored] readonly AimSign sign = null!;
    [Authored] readonly Vector2 signPlace = new(1.7f, 1.5f);

    CrosshairPointers currentPointers = null!;
    int showCount; // of the brush, until now

    public BaseActor? actor { get; set; }

    protected override void Wake()
    {
        currentPointers = new(_PointerParent);
        _EventHandler.OnEventHandler = OnAimAnimEnd;
    }

    /// The ring lies behind whom it surrounds, but before a giant, who would hide it. It is half a turn, on the side that swords will come from.
    public static void SetupRing(Sprite ring, BaseActor target)
    {
        const int behind = -1, before = 31;
        const float giant = 2; // from this radius on
        ring.Order = target.GetPreciseAimRadius() < giant ? behind : before;
        ring.FlipX = GamePlay.instance?.heroSkillManager?.curSkill is SwordStream { line: { segmentNum: > 0 } line }
            && line[line.segmentNum].X > target.getAimPos().X;
    }

    /// In the moment of a hit only that is seen; the crosshair goes on meanwhile.
    public static bool IsHiddenByHit(BaseActor target) => target is BaseEnemy { isStruck: true };

    /// num: the swords that the actor will get.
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

    public Vector2 GetRandomAimPoint()
    {
        float reach = _Huan.Bounds.Width / 2 * inner;
        return Object.Position2D + new Vector2(App.Current.Random.Range(0, reach), App.Current.Random.Range(0, reach));
    }

    /// One that was never shown has nothing yet: its target may have fallen before.
    public void Hide()
    {
        if (!Object.Active) return;
        currentPointers.clear();
        Object.Active = false;
    }
}
