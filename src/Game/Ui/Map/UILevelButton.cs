namespace Vorlane;

/// A level on the map: a drop of ink, or the hearth of one to rest in, where a fire burns once it is finished. Until then neither answers.
public sealed class UILevelButton : Component
{
    [Authored] readonly Text _LevelNameText = null!;
    [Authored] readonly SceneObject _NormalObj = null!, _RestBase = null!, _RestObj = null!;
    [Authored] readonly SceneObject _NormalLight = null!, _RestLight = null!; // round the latest level; they move by themselves

    Button button = null!;
    Action? onClickAction;

    /// On the page.
    public Vector2 Place => new(Object.LocalPosition.X, Object.LocalPosition.Y);

    protected override void Wake()
    {
        button = Get<Button>()!;
        button.Clicked += () => onClickAction?.Invoke();
    }

    public void Setup(LevelConfig levelConfig, bool isUnlock, Action onClickAction)
    {
        _LevelNameText.Words = levelConfig.Name;
        _LevelNameText.Object.Active = false;
        bool isRest = levelConfig.IsRestLevel;
        (_NormalObj.Active, _RestBase.Active, _RestObj.Active) = (!isRest, isRest, isRest && isUnlock);
        Utils.Interactable(button, isUnlock);
        this.onClickAction = onClickAction;
    }

    public void showLevelName() => _LevelNameText.Object.Active = true;

    public void MarkAsLatest(bool isLatest) => (_NormalLight.Active, _RestLight.Active) = (isLatest, isLatest);
}
