namespace Vorlane;

public sealed class BuffFactory : Component;
