namespace Vorlane;

/// <summary>
/// A level on the map: a drop of ink, or a hearth if the level has a campfire. The fire burns, and the button is enabled, when the
/// level has been completed.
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

    /// <summary>Sets the level, whether the player has completed it (isUnlock), and what a click does. Hides the level's name.</summary>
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

    /// <summary>Shows or hides the light around the level where the player is, or was last.</summary>
    public void MarkAsLatest(bool isLatest) => (_NormalLight.Active, _RestLight.Active) = (isLatest, isLatest);
}
