namespace Vorlane.Engine;

/// Beside a control: there a game pad begins on its page, with whatever is pressed first. Without one only its cross does, in the middle.
public sealed class FirstStop : Component;
