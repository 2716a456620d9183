namespace Vorlane.Engine;

/// Beside a control: there the cross of a game pad begins on its page. Without one it begins in the middle, where questions have their answers.
public sealed class FirstStop : Component;
