namespace Vorlane;

/// The lessons of the skill page. What the player has just come by is taught once; a button leads to all yards.
public sealed class SkillLessons : Component
{
    [Authored] readonly Button _GuidePanelButton = null!;

    /// While a lesson waits that was not finished yet.
    [Authored] readonly SceneObject _GuideButtonVFX = null!;

    readonly EventHelper eventHelper = new();
    readonly Queue<HeroSkillGuide> guideList = [];
    HeroSkillGuide? current;

    protected override void Wake() => _GuidePanelButton.Clicked += static () => UIPanelManager.Instance.Push(UIPanelType.GuideButton);

    public void checkShowGuideButton()
    {
        bool hasSouls = UserDataManager.Instance.TotalSoul > 0;
        _GuidePanelButton.Object.Active = hasSouls;
        _GuideButtonVFX.Active = hasSouls && HeroSkillManager.Instance.IsHasGuideButtonActive();
        if (hasSouls) TryToShwoGuideVideo("SwordGuide");
    }

    /// Its lessons lie below a child of that name.
    public void TryToShwoGuideVideo(string guideName)
    {
        if (!UserDataManager.Instance.TakeLesson(guideName)) return;
        foreach (var guide in Object.Child(guideName)?.GetAllInChildren<HeroSkillGuide>() ?? []) guideList.Enqueue(guide);
    }

    /// One after the other. What is over gives the page free.
    protected override void Update()
    {
        if (current is { IsShowing: true }) return;
        if (current is not null) putAway();
        if (guideList.TryDequeue(out current)) current.showGuide();
    }

    /// Who leaves the page in the middle of a lesson leaves the lesson too, and can play.
    protected override void OnDisabled()
    {
        if (current is null) return;
        putAway();
        eventHelper.fireEvent(CommonEvent.ID.onInputEnable, true);
    }

    void putAway()
    {
        current = null;
        if (App.Current.Find<UIPanelManager>() is { } panels && panels.IsOpen(UIPanelType.StreamGuide)) panels.Close(UIPanelType.StreamGuide);
    }
}
