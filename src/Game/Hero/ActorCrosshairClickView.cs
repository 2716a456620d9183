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

    /// <summary>Prepares the list of pointers (marks around the ring, one for each sword).</summary>
    protected override void Wake() => currentPointers = new(_PointerParent);

    /// <summary>
    /// Shows the crosshair at this world position, with the number of swords that the target will get (num). When it appears, the
    /// device vibrates if the player's settings allow that.
    /// </summary>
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
        currentPointers.arrange(num, _Offset, new(_InitScale), startAngle: num == 4 ? 45 : 0);
        ring.Enabled = _PointerParent.Active = !ActorCrosshair.IsHiddenByHit(target);
    }

    static IEnumerator<Wait> CoVibrate()
    {
        yield return Wait.Seconds(.1f);
        InteralCall.Instance.Vibrate(InteralCall.ImpactFeedback.Light);
    }

    /// <summary>Hides the crosshair. Does nothing if it is hidden already.</summary>
    public void Hide()
    {
        if (!Object.Active) return;
        currentPointers.clear();
        Object.Active = false;
    }
}
