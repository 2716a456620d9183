namespace Vorlane;

/// Marks the button that leaves its panel, or stops the game: the Escape key presses it.
public sealed class BackButton : Component
{
    public void Press()
    {
        if (Get<Button>() is { IsInteractable: true } button) button.Clicked?.Invoke();
    }
}
