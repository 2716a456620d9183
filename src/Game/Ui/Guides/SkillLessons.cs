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
    /// Shows the button for the practice scenes if the player has ever got a sword soul, otherwise hides it. Also starts the
    /// general lesson about souls, unless he has seen it.
    /// </summary>
    public void checkShowGuideButton()
    {
        bool hasSouls = UserDataManager.Instance.TotalSoul > 0;
        _GuidePanelButton.Object.Active = hasSouls;
        _GuideButtonVFX.Active = hasSouls && HeroSkillManager.Instance.IsHasGuideButtonActive();
        if (hasSouls) TryToShwoGuideVideo("SwordGuide");
    }

    /// <summary>
    /// Starts the lessons below the child object with this name, one after the other, and marks them as shown. Does nothing if
    /// they were shown before, or aren't due yet.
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
