namespace Vorlane;

/// <summary>The crosshair at the finger, shown while the finger is exactly on a target.</summary>
public sealed class ActorCrosshairClickView : Component
{
    const string LockDirAnimName = "LockDirtAni", LockAnimName = "LockAni";

    [Authored] readonly KeyframePlayer _Anim = null!;
    [Authored] readonly SceneObject _PointerParent = null!;
    [Authored] readonly Sprite ring = null!;
    [Authored] readonly float _Offset = 1, _InitScale = .5f;

    CrosshairPointers currentPointers = null!;

    protected override void Wake() => currentPointers = new(_PointerParent);

    /// <summary>Moves the crosshair to the finger and shows how many swords the target will get (num).</summary>
    public void UpdateCrosshair(BaseActor target, int num, Vector2 position)
    {
        ActorCrosshair.SetupRing(ring, target);
        if (!Object.Active)
        {
            Object.Active = true;
            _Anim.Play(LockDirAnimName);
            _Anim.Queue(LockAnimName);
            if (UserDataManager.Instance.SettingConfig.IsVibrate) StartRoutine(CoVibrate());
            SoundController.Instance.PlaySoundClickedEvent(SoundController.UIClickedEvents.Play_MiaoZhun);
        }
        Object.Position2D = position;
        currentPointers.arrange(num, _Offset, new(_InitScale), from: num == 4 ? 45 : 0);
        ring.Enabled = _PointerParent.Active = !ActorCrosshair.IsHiddenByHit(target);
    }

    static IEnumerator<Wait> CoVibrate()
    {
        yield return Wait.Seconds(.1f);
        InteralCall.Instance.Vibrate(InteralCall.ImpactFeedback.Light);
    }

    public void Hide()
    {
        if (!Object.Active) return;
        currentPointers.clear();
        Object.Active = false;
    }
}
