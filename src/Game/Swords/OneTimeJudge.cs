namespace Vorlane;

/// Counts one hit for each object that a sword meets.
public sealed class OneTimeJudge : Component;
