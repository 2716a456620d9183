namespace Vorlane;

/// The beat of a level.
public sealed class Metronome : Component;
