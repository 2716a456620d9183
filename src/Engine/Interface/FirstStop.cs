namespace Vorlane.Engine;

/// <summary>
/// Marks the control that a gamepad selects first on a panel, at the first press of the D-pad or the lower face button. On a
/// panel without this mark, the D-pad selects the control nearest to the centre, and the lower face button does nothing.
/// </summary>
public sealed class FirstStop : Component;
