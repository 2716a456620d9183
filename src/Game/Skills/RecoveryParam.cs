namespace Vorlane;

/// How much health comes back, and whether a potion of that level brings it.
public readonly record struct RecoveryParam(bool ByHealthProps, int Level, int RecoverNum);
