namespace Vorlane;

/// Those who made the game.
public sealed class UI_EndingStaff : UI_SkipPanel
{
    [Authored] readonly KeyframePlayer _AllAnimations = null!;

    public static IEnumerator<Wait> CoPlay(bool stays = false) => CoPlay(UIPanelType.EndingStaff, null, stays);

    protected override void Wake() => _AllAnimations.Ended += _ => OnPlayEnd();

    public override void OnShow()
    {
        base.OnShow();
        BeginPlay();
        _AllAnimations.Play();
        if (App.Current.Find<ScreenEffectController>()?.GetEffectInstance<ScreenDarkCorner>() is { } corner) corner.Object.Active = false;
    }
}
