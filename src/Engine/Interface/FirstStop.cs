namespace Vorlane.Engine;

/// <summary>
/// Marks the control that is selected first when the player begins to use a panel with a gamepad, by the D-pad or the lower face
/// button. On a panel without a mark, only the D-pad begins, at the control nearest to the centre.
/// </summary>
public sealed class FirstStop : Component;
