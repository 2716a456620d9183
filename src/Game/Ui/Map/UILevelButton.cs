namespace Vorlane;

/// <summary>
/// A button on the map for a level: a hearth if the level has a campfire, otherwise a drop of ink. Disabled until the player has
/// completed the level.
/// </summary>
public sealed class UILevelButton : Component
{
    [Authored] readonly Text _LevelNameText = null!;
    [Authored] readonly SceneObject _NormalObj = null!, _RestBase = null!, _RestObj = null!;
    [Authored] readonly SceneObject _NormalLight = null!, _RestLight = null!; // shown around the latest level, with their own animation

    Button button = null!;
    Action? onClickAction;

    /// <summary>Position of the button on the map, in units of the interface.</summary>
    public Vector2 MapPosition => new(Object.LocalPosition.X, Object.LocalPosition.Y);

    /// <summary>Lets a click call the action that Setup has set.</summary>
    protected override void Wake()
    {
        button = Get<Button>()!;
        button.Clicked += () => onClickAction?.Invoke();
    }

    /// <summary>
    /// Prepares the button. levelConfig: the level. isUnlock: despite its name, whether the player has completed the level. If
    /// not, the button is disabled. onClickAction: called by each click. The level's name stays hidden until showLevelName is
    /// called.
    /// </summary>
    public void Setup(LevelConfig levelConfig, bool isUnlock, Action onClickAction)
    {
        _LevelNameText.Words = levelConfig.Name;
        _LevelNameText.Object.Active = false;
        bool isRest = levelConfig.IsRestLevel;
        (_NormalObj.Active, _RestBase.Active, _RestObj.Active) = (!isRest, isRest, isRest && isUnlock);
        Utils.Interactable(button, isUnlock);
        this.onClickAction = onClickAction;
    }

    /// <summary>Shows the name that Setup has hidden.</summary>
    public void showLevelName() => _LevelNameText.Object.Active = true;

    /// <summary>
    /// Shows or hides the light around the level. The map shows it at the level where the hero is, or on the title screen at the
    /// one that was unlocked last.
    /// </summary>
    public void MarkAsLatest(bool isLatest) => (_NormalLight.Active, _RestLight.Active) = (isLatest, isLatest);
}
