namespace Vorlane.Engine;

/// <summary>
/// Marks the control of a panel that is selected first when the player begins to use a gamepad, by the D-pad or the lower button.
/// On a panel without a mark, only the D-pad begins, at the control nearest to the centre.
/// </summary>
public sealed class FirstStop : Component;
