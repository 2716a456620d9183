namespace Vorlane;

/// <summary>Marks the button that the Escape key presses: the one that closes its panel, or pauses the game.</summary>
public sealed class BackButton : Component
{
    /// <summary>Calls the button's Clicked action, as a click would. Does nothing if the button is disabled.</summary>
    public void Press()
    {
        if (Get<Button>() is { IsInteractable: true } button) button.Clicked?.Invoke();
    }
}
