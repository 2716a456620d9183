namespace Vorlane;

/// <summary>
/// The zoom settings of a level's cameras: Far is the usual view, Near is zoomed in, and Calm is for times when the hero only
/// walks or talks.
/// </summary>
public sealed class CameraViewConfig
{
    /// <summary>Half the height of the main camera's view, in units, for the three zoom settings.</summary>
    public float OrthographicSizeFar = 16, OrthographicSizeNear = 14, OrthographicSizeCalm = 16;

    /// <summary>Vertical field of view of the camera for distant scenery, in degrees, for the three zoom settings.</summary>
    public float BGCameraFOVFar = 110, BGCameraFOVNear = 106, BGCameraFOVCalm = 110;

    /// <summary>Vertical field of view of the camera for scenery in front of the gameplay, in degrees, for the three zoom settings.</summary>
    public float PreCameraFOVFar = 105, PreCameraFOVNear = 95, PreCameraFOVCalm = 105;
}

/// <summary>Controls the cameras of a level: framing of the hero, zoom, and adjustment to the aspect ratio of the screen.</summary>
public sealed class CameraManager : Component
{
    const float DesignAspect = 1.778f, MaxAspect = 1.333f;

    /// <summary>The camera manager of the scene, or null.</summary>
    public static CameraManager? instance => App.Current.Find<CameraManager>();

    /// <summary>The virtual camera, which follows the hero. The main camera takes its position and size from it.</summary>
    [Authored] public VirtualCamera gameCineCamera = null!;

    /// <summary>The camera that shows the gameplay.</summary>
    [Authored] public Camera mainCamera = null!;

    /// <summary>bgCamera shows distant scenery, prebgCamera shows scenery in front of the gameplay. Null if the scene has no such camera.</summary>
    [Authored] public Camera? bgCamera, prebgCamera;

    /// <summary>Progress of a zoom between two views over its duration.</summary>
    [Authored] readonly Curve pushCameraCurve = null!;

    /// <summary>Duration of a zoom, in seconds.</summary>
    [Authored] readonly float pushTime = 1;

    /// <summary>
    /// Maps the hero's horizontal screen position at 16:9 to that on wider screens. Applied in proportion to the additional
    /// width.
    /// </summary>
    [Authored] readonly Curve followPosXFixCurve = null!;

    [Authored] readonly CameraViewConfig _DesignCameraConfig = new(), _43CameraConfig = new();

    CameraShaker? shakeCamera;
    Vector2 followPos;
    float nearSize, curPushTime, fittedAspect;
    bool isNear, isCalm;
    View start;

    /// <summary>The camera of the interface, found by its tag, or null.</summary>
    public Camera? uiCamera => field.Exists() ? field : field = App.Current.Scenes.FindByTag("UICamera")?.Get<Camera>();

    /// <summary>The object that carries the virtual camera.</summary>
    public SceneObject VirtualCameraTrans => gameCineCamera.Object;

    /// <summary>Half the height of the main camera's view in units, and the fields of view for distant and for near scenery.</summary>
    readonly record struct View(float Size, float Background, float PreBackground)
    {
        /// <summary>Interpolates between two views. part goes from 0, which returns the first view, to 1, which returns the second.</summary>
        public static View Lerp(View from, View to, float part) => new(
            float.Lerp(from.Size, to.Size, part), float.Lerp(from.Background, to.Background, part),
                float.Lerp(from.PreBackground, to.PreBackground, part));
    }

    /// <summary>Remembers two settings of the scene: at which point of the screen the hero is kept, and how far the camera can zoom in.</summary>
    protected override void Wake()
    {
        shakeCamera = Get<CameraShaker>();
        followPos = FlipY(gameCineCamera.ScreenPoint);
        nearSize = _DesignCameraConfig.OrthographicSizeNear;
        curPushTime = pushTime;
    }

    /// <summary>Moves the camera to the hero at once, and fits its view to the aspect ratio of the screen.</summary>
    protected override void Start()
    {
        SetCameraDamping(0, 0, 0, needReset: true); // starts with the hero in place, without catching up
        if (GetCurrentAspect() < DesignAspect)
        {
            LogFit(TargetView(isNear: false), TargetView(isNear: true));
            doPushCamera(false);
        }
        else FitToScreen();
    }

    static void LogFit(View far, View near)
    {
        App.Current.Journal.Info(StringHelper.Format("newFarOrthoSize: {0}  _trueNearCameraSize: {1}", far.Size, near.Size));
        App.Current.Journal.Info(StringHelper.Format("s_bgNearCameraSize:{0}, s_preNearCameraSize:{1}", near.Background, near.PreBackground));
    }

    // ---- zoom and aspect ratio

    /// <summary>Returns the width of the screen divided by its height, rounded to three digits.</summary>
    public static float GetCurrentAspect()
    {
        var renderer = App.Current.Platform.Renderer;
        return MathF.Round(1000f * renderer.Width / renderer.Height) / 1000;
    }

    // Screens narrower than 16:9 show as much of the width as 16:9.
    View TargetView(bool isNear)
    {
        float aspect = GetCurrentAspect(), widening = Math.Max(DesignAspect / aspect, 1);
        float narrowness = Math.Max((aspect - DesignAspect) / (MaxAspect - DesignAspect), 0);
        var normalView = ViewFor(_DesignCameraConfig, isNear);
        return View.Lerp(normalView, ViewFor(_43CameraConfig, isNear), narrowness) with { Size = normalView.Size * widening };
    }

    View TargetView() => TargetView(isNear);

    View ViewFor(CameraViewConfig config, bool isNear) =>
        isNear ? new(nearSize, config.BGCameraFOVNear, config.PreCameraFOVNear)
        : isCalm ? new(config.OrthographicSizeCalm, config.BGCameraFOVCalm, config.PreCameraFOVCalm)
        : new(config.OrthographicSizeFar, config.BGCameraFOVFar, config.PreCameraFOVFar);

    /// <summary>True while the hero only walks or talks, without anything to attack or to find.</summary>
    static bool IsCalm() =>
        GamePlay.instance is { taskManager: { } script, swordManager.isRiding: false } && script.getCurTask() is { needsWideView: false };

    View Current
    {
        get => new(gameCineCamera.Size, bgCamera?.FieldOfView ?? 0, prebgCamera?.FieldOfView ?? 0);
        set
        {
            gameCineCamera.Size = value.Size;
            bgCamera?.FieldOfView = value.Background;
            prebgCamera?.FieldOfView = value.PreBackground;
        }
    }

    /// <summary>
    /// Zooms smoothly in if isNear is true, otherwise out again. specialNearCameraSize: half the height of the view after zooming
    /// in, in units. Later calls of doPushCamera use this value, too.
    /// </summary>
    public void pushCamera(bool isNear, float specialNearCameraSize)
    {
        nearSize = specialNearCameraSize;
        doPushCamera(isNear);
    }

    /// <summary>Zooms smoothly in if isNear is true, otherwise out again to the normal view.</summary>
    public void doPushCamera(bool isNear)
    {
        this.isNear = isNear;
        if (gameCineCamera.Size == TargetView().Size) return;
        (start, curPushTime) = (Current, 0);
    }

    /// <summary>
    /// Changes smoothly to the calm view when there is nothing to attack, and back to the far one when there is. Fits the view to
    /// the screen if the screen's size has changed.
    /// </summary>
    protected override void Update()
    {
        if (IsCalm() != isCalm)
        {
            isCalm = !isCalm;
            if (!isNear) doPushCamera(false);
        }
        if (curPushTime < pushTime) Push();
        else if (GetCurrentAspect() != fittedAspect) FitToScreen();
    }

    void Push()
    {
        curPushTime += Time.Delta;
        if (curPushTime < pushTime) Current = View.Lerp(start, TargetView(), pushCameraCurve.At(curPushTime / pushTime));
        else FitToScreen();
    }

    void FitToScreen()
    {
        fittedAspect = GetCurrentAspect();
        Current = TargetView();
        setCameraFollowPos(followPos);
    }

    // ---- framing

    /// <summary>Sets the object that the camera follows. With null, the camera stays where it is.</summary>
    public void setFollowOb(SceneObject? followOb) => gameCineCamera.Target = followOb;

    /// <summary>
    /// Sets the point of the screen at which the camera keeps the hero, from (0, 0), the upper left corner, to (1, 1). The point
    /// is for 16:9 screens and is adapted to wider ones.
    /// </summary>
    public void setCameraFollowPos(Vector2 followPos)
    {
        this.followPos = followPos;
        gameCineCamera.ScreenPoint = FlipY(fixFollowPosByScreen(followPos));
    }

    /// <summary>Returns the point of the screen at which the camera keeps the hero, from (0, 0), the upper left corner, to (1, 1).</summary>
    public Vector2 getCameraFollowPos() => FlipY(gameCineCamera.ScreenPoint);

    static Vector2 FlipY(Vector2 point) => point with { Y = 1 - point.Y };

    /// <summary>
    /// Adapts the point at which the camera keeps the hero to this screen. On screens wider than 16:9, the point moves towards
    /// the middle. Points go from (0, 0), the upper left corner, to (1, 1).
    /// </summary>
    public Vector2 fixFollowPosByScreen(Vector2 originFollowPos) => fixFollowPosByScreen(originFollowPos, GetCurrentAspect());

    Vector2 fixFollowPosByScreen(Vector2 originFollowPos, float aspect)
    {
        float x = originFollowPos.X, excess = Math.Max(aspect - DesignAspect, 0);
        return originFollowPos with { X = x + (followPosXFixCurve.At(x) - x) * excess };
    }

    /// <summary>
    /// Returns the area of the world that a screen with this aspect ratio (width divided by height) would show. followed:
    /// position in the world that the camera follows. followPos: the point of the screen at which the camera keeps it, as in
    /// setCameraFollowPos. isCalm: true for the zoom outside of fights.
    /// </summary>
    public Rect getViewArea(Vector2 followed, Vector2 followPos, float aspect, bool isCalm)
    {
        float height = 2 * (isCalm ? _DesignCameraConfig.OrthographicSizeCalm : _DesignCameraConfig.OrthographicSizeFar)
            * Math.Max(DesignAspect / aspect, 1);
        var size = new Vector2(height * aspect, height);
        var low = followed - FlipY(fixFollowPosByScreen(followPos, aspect)) * size;
        return new(low.X, low.Y, size.X, size.Y);
    }

    /// <summary>
    /// Sets the size of the area of the screen in which the hero can move without the camera following, as fractions of the
    /// screen's width and height.
    /// </summary>
    public void setCameraDeadZone(Vector2 deadZoneRect)
    {
        gameCineCamera.DeadZone = deadZoneRect;
        gameCineCamera.SoftZone = Vector2.Max(gameCineCamera.SoftZone, deadZoneRect);
    }

    /// <summary>
    /// Returns the size of the area of the screen in which the hero can move without the camera following, as fractions of the
    /// screen's width and height.
    /// </summary>
    public Vector2 getCameraDeadZone() => gameCineCamera.DeadZone;

    /// <summary>Ensures that the hero stays on the screen. Call this after setCameraFollowPos or setCameraDeadZone.</summary>
    public void adjustSoftBias()
    {
        var (screen, dead, soft) = (gameCineCamera.ScreenPoint, gameCineCamera.DeadZone, gameCineCamera.SoftZone);
        gameCineCamera.SoftBias = new(calcuSoftBias(screen.X, dead.X, soft.X), calcuSoftBias(screen.Y, dead.Y, soft.Y));
    }

    /// <summary>
    /// Returns the value for VirtualCamera.SoftBias on one axis. screen, deadZone, softZone: the camera's ScreenPoint, DeadZone
    /// and SoftZone on the same axis.
    /// </summary>
    public static float calcuSoftBias(float screen, float deadZone, float softZone)
    {
        bool isBeyondMiddle = screen > .5f;
        float toBorder = isBeyondMiddle ? 1 - screen : screen;
        float bias = deadZone / 2 + (softZone / 2 - toBorder) + .1f;
        return isBeyondMiddle ? -bias : bias;
    }

    /// <summary>
    /// Sets how many seconds the camera takes to catch up with the hero, horizontally (x) and vertically (y). z has no effect.
    /// needReset: true to set both to 1 second after this frame.
    /// </summary>
    public void SetCameraDamping(float x, float y, float z, bool needReset)
    {
        gameCineCamera.Damping = new(x, y);
        if (needReset) StartRoutine(ResetCameraDamping());
    }

    IEnumerator<Wait> ResetCameraDamping()
    {
        yield return Wait.EndOfFrame;
        gameCineCamera.Damping = Vector2.One;
    }

    /// <summary>Shows or hides the health bars and telegraphs of all actors.</summary>
    public void ShowMarks(bool shown)
    {
        uint marks = App.Current.Layers.Mask("Marks");
        mainCamera.Mask = shown ? mainCamera.Mask | marks : mainCamera.Mask & ~marks;
    }

    /// <summary>Shakes the camera for a short time, which is set in the scene. Replaces a shake that is still running.</summary>
    public void ShakeCamera() => shakeCamera?.ShakeCamera();

    /// <summary>Shakes the camera for this many seconds. Replaces a shake that is still running.</summary>
    public void ShakeCamera(float shakeDuration) => shakeCamera?.ShakeCamera(shakeDuration);

    /// <summary>Turns the post-processing of the game's world on or off. The interface is never affected.</summary>
    public void TurnOnPostProcess(bool isOn)
    {
        App.Current.Journal.Info("CameraManager TurnOnPostProcess isOn:" + isOn);
        Get<PostProcessing>()?.Enabled = isOn;
    }

    /// <summary>Stops the cameras that show the world. Their last image stays on the screen.</summary>
    public void DisableMainCamera()
    {
        mainCamera.Object.Active = false;
        bgCamera?.Object.Active = false;
        prebgCamera?.Object.Active = false;
    }
}
