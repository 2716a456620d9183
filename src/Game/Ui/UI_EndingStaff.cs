namespace Vorlane;

/// <summary>Shows the credits: the names of those who have made the game.</summary>
public sealed class UI_EndingStaff : UI_SkipPanel
{
    const float FadeTime = .5f;

    [Authored] readonly KeyframePlayer _AllAnimations = null!;

    /// <summary>Routine that shows the credits, and ends when they are over or skipped. The panel stays open.</summary>
    public static IEnumerator<Wait> CoPlay() => CoPlay(UIPanelType.EndingStaff, null, staysOpen: true);

    CanvasGroup names => _AllAnimations.Get<CanvasGroup>()!;

    /// <summary>Makes the credits end when the last name has disappeared.</summary>
    protected override void Wake() => _AllAnimations.Ended += _ => OnMaskAnimEnd();

    /// <summary>Starts the credits.</summary>
    public override void OnShow()
    {
        App.Current.Journal.Info("EndingStaff OnShow");
        base.OnShow();
        BeginPlay();
        names.Alpha = 1;
        _AllAnimations.Play();
        if (App.Current.Find<ScreenEffectController>()?.GetEffectInstance<ScreenDarkCorner>() is { } corner) corner.Object.Active = false;
    }

    // Called when the last name has disappeared.
    void OnMaskAnimEnd()
    {
        App.Current.Journal.Info("EndingStaff Normal End");
        OnPlayEnd();
    }

    /// <summary>Ends the credits immediately.</summary>
    public override void Skip()
    {
        App.Current.Journal.Info("EndingStaff Skip End");
        base.Skip();
    }

    /// <summary>Fades the names out when the credits are over or skipped. The empty paper stays.</summary>
    protected override void OnPlayEnd()
    {
        App.Current.Journal.Info("EndingStaff OnPlayEnd");
        if (!IsPlayEnd) names.FadeTo(0, FadeTime).Unscaled();
        base.OnPlayEnd();
    }
}
