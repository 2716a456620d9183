namespace Vorlane;

/// <summary>
/// Shows a mark at the finger during a stroke. If the stroke has targets, also shows how far it aims, and an arrow to each
/// target. If the finger is exactly on a target, shows only a crosshair and a small ring.
/// </summary>
[ExecutionOrder(LateUpdate = 195)]
public sealed class SwordStreamClickView : Component
{
    [Authored] readonly Prefab _ArrowDefault = null!;

    /// <summary>Parent of everything that is shown. Inactive while no stroke is drawn.</summary>
    [Authored] readonly SceneObject _ScaleBody = null!;

    /// <summary>A smaller ring, shown while the stroke has targets.</summary>
    [Authored] readonly SceneObject _Circle = null!;
    [Authored] readonly SceneObject _TouchImage = null!, _ArrowParent = null!, _CatchVFX = null!;
    [Authored] readonly AimArc _AimRange = null!;
    [Authored] readonly ActorCrosshairClickView crosshairClickView = null!;

    /// <summary>Distance of the arrows from the finger, in units.</summary>
    [Authored] readonly float _Offset = 2;

    readonly List<SceneObject> arrows = [];
    SwordStream? stream;

    /// <summary>Shows the marks for this skill, which follow the finger until Hide is called.</summary>
    public void Show(SwordStream newStream)
    {
        stream = newStream;
        _ScaleBody.Active = true;
    }

    /// <summary>Hides all marks.</summary>
    public void Hide()
    {
        stream = null;
        _ScaleBody.Active = false;
        crosshairClickView.Hide();
    }

    /// <summary>Shows or hides the sign that the stroke can catch more swords.</summary>
    public void SetCatchVFX(bool shown) => _CatchVFX.Active = shown;

    /// <summary>
    /// Sets the size of all marks, as a factor. LateUpdate calls this in every frame, with the player's setting, so another size
    /// wouldn't last.
    /// </summary>
    public void SetScale(float scaleFactor) => _ScaleBody.LocalScale = new(scaleFactor);

    /// <summary>Moves the marks to the finger, and lets an arrow there point at each target of the stroke.</summary>
    protected override void LateUpdate()
    {
        if (stream is null) return;
        // The other crosshairs were updated before, with the order 190.
        Object.Position2D = stream.touchingPoint;
        SetScale(UserDataManager.Instance.SettingConfig.TouchScaleFactor);
        _Circle.Active = stream.AimActorDict.Count > 0;
        _AimRange.Object.Active = _Circle.Active && !stream.IsAimOne;
        if (_AimRange.Object.Active)
            _AimRange.UpdateShape(stream.touchingPoint, stream.line[stream.line.segmentCount], stream.StreamData.aimMovePointDist);
        _TouchImage.Active = !stream.IsAimOne;
        if (!stream.IsAimOne) crosshairClickView.Hide();
        int shown = 0;
        foreach (var (target, num) in stream.AimActorDict)
        {
            if (ActorCrosshairManager.IsDying(target)) crosshairClickView.Hide();
            else if (stream.IsAimOne) crosshairClickView.UpdateCrosshair(target, num, stream.touchingPoint);
            else placeArrow(getArrow(shown++), target.getAimPos().AsVector2() - stream.touchingPoint);
        }
        for (int i = 0; i < arrows.Count; i++)
            if (arrows[i].Active != i < shown) arrows[i].Active = i < shown;
    }

    SceneObject getArrow(int index)
    {
        if (index == arrows.Count) arrows.Add(_ArrowDefault.Spawn(_ArrowParent));
        return arrows[index];
    }

    void placeArrow(SceneObject arrow, Vector2 direction)
    {
        if (direction == default) return;
        arrow.Up = direction;
        arrow.LocalPosition = new(Vector2.Normalize(direction) * _Offset, 0);
    }
}
