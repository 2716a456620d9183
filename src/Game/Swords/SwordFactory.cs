namespace Vorlane;

/// Makes the flying swords.
public sealed class SwordFactory : Component;
