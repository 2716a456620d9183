namespace Vorlane.Engine;

/// <summary>
/// Marks the control where navigation with a gamepad starts on its panel, with the D-pad or the lower button. On a panel without one,
/// only the D-pad starts it, at the control nearest to the centre.
/// </summary>
public sealed class FirstStop : Component;
