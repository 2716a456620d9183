namespace Vorlane;

/// How much the cameras of a level see from far, from near, and while there is nothing to strike.
public sealed class CameraViewConfig
{
    public float OrthographicSizeFar = 16, OrthographicSizeNear = 14, OrthographicSizeCalm = 16;
    public float BGCameraFOVFar = 110, BGCameraFOVNear = 106, BGCameraFOVCalm = 110;
    public float PreCameraFOVFar = 105, PreCameraFOVNear = 95, PreCameraFOVCalm = 105;
}

/// The cameras of a level: frames the hero, fits the view to the picture's shape and brings it nearer or farther.
public sealed class CameraManager : Component
{
    const float DesignAspect = 1.778f, MaxAspect = 1.333f;

    public static CameraManager? instance => App.Current.Find<CameraManager>();

    [Authored] public VirtualCamera gameCineCamera = null!;
    [Authored] public Camera mainCamera = null!;
    [Authored] public Camera? bgCamera, prebgCamera;

    /// The course of a change between near and far, and its seconds.
    [Authored] readonly Curve pushCameraCurve = null!;
    [Authored] readonly float pushTime = 1;

    /// Where on a picture wider than 16:9 the hero stands, for each place on one of 16:9.
    [Authored] readonly Curve followPosXFixCurve = null!;

    [Authored] readonly CameraViewConfig _DesignCameraConfig = new(), _43CameraConfig = new();

    CameraShaker? shakeCamera;
    Vector2 followPos;
    float nearSize, curPushTime, fittedAspect;
    bool isNear, isCalm;
    View start;

    /// Sees the interface, wherever that comes from.
    public Camera? uiCamera => field.Exists() ? field : field = App.Current.Scenes.FindByTag("UICamera")?.Get<Camera>();

    public SceneObject VirtualCameraTrans => gameCineCamera.Object;

    /// Half the height of the main camera's view, and the fields of view of the two behind it.
    readonly record struct View(float Size, float Background, float PreBackground)
    {
        public static View Between(View from, View to, float part) => new(
            float.Lerp(from.Size, to.Size, part), float.Lerp(from.Background, to.Background, part),
                float.Lerp(from.PreBackground, to.PreBackground, part));
    }

    protected override void Wake()
    {
        shakeCamera = Get<CameraShaker>();
        followPos = FlipY(gameCineCamera.ScreenPoint);
        nearSize = _DesignCameraConfig.OrthographicSizeNear;
        curPushTime = pushTime;
    }

    protected override void Start()
    {
        SetCameraDamping(0, 0, 0, needReset: true); // begins where the hero is
        if (GetCurrentAspect() < DesignAspect)
        {
            LogFit(TargetView(isNear: false), TargetView(isNear: true));
            doPushCamera(false);
        }
        else FitToPicture();
    }

    static void LogFit(View far, View near)
    {
        App.Current.Journal.Info(StringHelper.Format("newFarOrthoSize: {0}  _trueNearCameraSize: {1}", far.Size, near.Size));
        App.Current.Journal.Info(StringHelper.Format("s_bgNearCameraSize:{0}, s_preNearCameraSize:{1}", near.Background, near.PreBackground));
    }

    // ---- the view and the picture's shape

    public static float GetCurrentAspect()
    {
        var picture = App.Current.Platform.Renderer;
        return MathF.Round(1000f * picture.Width / picture.Height) / 1000;
    }

    /// A picture narrower than 16:9 shows as much from left to right as that.
    View TargetView(bool isNear)
    {
        float aspect = GetCurrentAspect(), widening = Math.Max(DesignAspect / aspect, 1);
        float narrowness = Math.Max((aspect - DesignAspect) / (MaxAspect - DesignAspect), 0);
        var usual = ViewFor(_DesignCameraConfig, isNear);
        return View.Between(usual, ViewFor(_43CameraConfig, isNear), narrowness) with { Size = usual.Size * widening };
    }

    View TargetView() => TargetView(isNear);

    View ViewFor(CameraViewConfig config, bool isNear) =>
        isNear ? new(nearSize, config.BGCameraFOVNear, config.PreCameraFOVNear)
        : isCalm ? new(config.OrthographicSizeCalm, config.BGCameraFOVCalm, config.PreCameraFOVCalm)
        : new(config.OrthographicSizeFar, config.BGCameraFOVFar, config.PreCameraFOVFar);

    /// She walks or talks, and the player has nothing to strike or to look for.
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

    public void pushCamera(bool isNear, float specialNearCameraSize)
    {
        nearSize = specialNearCameraSize;
        doPushCamera(isNear);
    }

    public void doPushCamera(bool isNear)
    {
        this.isNear = isNear;
        if (gameCineCamera.Size == TargetView().Size) return;
        (start, curPushTime) = (Current, 0);
    }

    protected override void Update()
    {
        if (IsCalm() != isCalm)
        {
            isCalm = !isCalm;
            if (!isNear) doPushCamera(false);
        }
        if (curPushTime < pushTime) Push();
        else if (GetCurrentAspect() != fittedAspect) FitToPicture();
    }

    void Push()
    {
        curPushTime += Time.Delta;
        if (curPushTime < pushTime) Current = View.Between(start, TargetView(), pushCameraCurve.At(curPushTime / pushTime));
        else FitToPicture();
    }

    void FitToPicture()
    {
        fittedAspect = GetCurrentAspect();
        Current = TargetView();
        setCameraFollowPos(followPos);
    }

    // ---- framing

    /// None: the camera stays where it is.
    public void setFollowOb(SceneObject? followOb) => gameCineCamera.Target = followOb;

    /// Where on a picture of 16:9 the hero is to stand. Level scripts count from its upper left corner, (0, 0), to (1, 1).
    public void setCameraFollowPos(Vector2 followPos)
    {
        this.followPos = followPos;
        gameCineCamera.ScreenPoint = FlipY(fixFollowPosByScreen(followPos));
    }

    public Vector2 getCameraFollowPos() => FlipY(gameCineCamera.ScreenPoint);

    static Vector2 FlipY(Vector2 point) => point with { Y = 1 - point.Y };

    public Vector2 fixFollowPosByScreen(Vector2 originFollowPos) => fixFollowPosByScreen(originFollowPos, GetCurrentAspect());

    Vector2 fixFollowPosByScreen(Vector2 originFollowPos, float aspect)
    {
        float x = originFollowPos.X, excess = Math.Max(aspect - DesignAspect, 0);
        return originFollowPos with { X = x + (followPosXFixCurve.At(x) - x) * excess };
    }

    /// What a screen of this shape shows around somebody who is to stand at that place in the picture, while all is calm or else from afar.
    public Area getViewArea(Vector2 followed, Vector2 followPos, float aspect, bool isCalm)
    {
        float height = 2 * (isCalm ? _DesignCameraConfig.OrthographicSizeCalm : _DesignCameraConfig.OrthographicSizeFar)
            * Math.Max(DesignAspect / aspect, 1);
        var size = new Vector2(height * aspect, height);
        var low = followed - FlipY(fixFollowPosByScreen(followPos, aspect)) * size;
        return new(low.X, low.Y, size.X, size.Y);
    }

    public void setCameraDeadZone(Vector2 deadZoneRect)
    {
        gameCineCamera.DeadZone = deadZoneRect;
        gameCineCamera.SoftZone = Vector2.Max(gameCineCamera.SoftZone, deadZoneRect);
    }

    public Vector2 getCameraDeadZone() => gameCineCamera.DeadZone;

    /// Lets the soft zone reach just to the border of the picture that is nearer to the hero.
    public void adjustSoftBias()
    {
        var (screen, dead, soft) = (gameCineCamera.ScreenPoint, gameCineCamera.DeadZone, gameCineCamera.SoftZone);
        gameCineCamera.SoftBias = new(calcuSoftBias(screen.X, dead.X, soft.X), calcuSoftBias(screen.Y, dead.Y, soft.Y));
    }

    public static float calcuSoftBias(float screen, float deadZone, float softZone)
    {
        bool isBeyondMiddle = screen > .5f;
        float toBorder = isBeyondMiddle ? 1 - screen : screen;
        float bias = deadZone / 2 + (softZone / 2 - toBorder) + .1f;
        return isBeyondMiddle ? -bias : bias;
    }

    /// With needReset for this frame only.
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

    /// The bars and warnings over all heads.
    public void ShowMarks(bool shown)
    {
        uint marks = App.Current.Layers.Mask("Marks");
        mainCamera.Mask = shown ? mainCamera.Mask | marks : mainCamera.Mask & ~marks;
    }

    public void ShakeCamera() => shakeCamera?.ShakeCamera();
    public void ShakeCamera(float shakeDuration) => shakeCamera?.ShakeCamera(shakeDuration);

    /// Whether the finished picture of the world is worked on before it is shown.
    public void TurnOnPostProcess(bool isOn)
    {
        App.Current.Journal.Info("CameraManager TurnOnPostProcess isOn:" + isOn);
        Get<PostProcessing>()?.Enabled = isOn;
    }

    /// What they painted last stays on the screen.
    public void DisableMainCamera()
    {
        mainCamera.Object.Active = false;
        bgCamera?.Object.Active = false;
        prebgCamera?.Object.Active = false;
    }
}
