namespace Vorlane;

/// <summary>
/// The lessons on the skill page: each skill is taught once after the player has got it. A button leads to the scenes for practice.
/// </summary>
public sealed class SkillLessons : Component
{
    [Authored] readonly Button _GuidePanelButton = null!;

    /// <summary>Shown while there is a practice scene that the player could complete.</summary>
    [Authored] readonly SceneObject _GuideButtonVFX = null!;

    readonly EventHelper eventHelper = new();
    readonly Queue<HeroSkillGuide> guideList = [];
    HeroSkillGuide? current;

    /// <summary>Lets the button open the panel with the practice scenes.</summary>
    protected override void Wake() => _GuidePanelButton.Clicked += static () => UIPanelManager.Instance.Push(UIPanelType.GuideButton);

    /// <summary>
    /// If the player has ever got a sword soul, shows the button for the practice scenes, and starts the general lesson about
    /// souls if that is due. Otherwise only hides the button.
    /// </summary>
    public void checkShowGuideButton()
    {
        bool hasSouls = UserDataManager.Instance.TotalSoul > 0;
        _GuidePanelButton.Object.Active = hasSouls;
        _GuideButtonVFX.Active = hasSouls && HeroSkillManager.Instance.IsHasGuideButtonActive();
        if (hasSouls) TryToShwoGuideVideo("SwordGuide");
    }

    /// <summary>
    /// Starts a group of lessons, one after the other, and marks the group as shown, even if the player has switched lessons off
    /// and sees none. Does nothing if the group was shown before or isn't due yet. guideName: name of the group and of the child
    /// object that contains its lessons, such as "SwordGuide".
    /// </summary>
    public void TryToShwoGuideVideo(string guideName)
    {
        if (!UserDataManager.Instance.TryStartLesson(guideName)) return;
        foreach (var guide in Object.Child(guideName)?.GetAllInChildren<HeroSkillGuide>() ?? []) guideList.Enqueue(guide);
    }

    /// <summary>Shows the waiting lessons one after the other, and closes the guide window after each.</summary>
    protected override void Update()
    {
        if (current is { IsShowing: true }) return;
        if (current is not null) putAway();
        if (guideList.TryDequeue(out current)) current.showGuide();
    }

    /// <summary>Ends the current lesson and enables the player's input, since he may leave the page during a lesson.</summary>
    protected override void OnDisabled()
    {
        if (current is null) return;
        putAway();
        eventHelper.fireEvent(CommonEvent.ID.onInputEnable, true);
    }

    // Ends the current lesson and closes the guide window.
    void putAway()
    {
        current = null;
        if (App.Current.Find<UIPanelManager>() is { } panels && panels.IsOpen(UIPanelType.StreamGuide)) panels.Close(UIPanelType.StreamGuide);
    }
}
