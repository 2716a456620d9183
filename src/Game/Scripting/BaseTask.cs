namespace Vorlane;

/// One step of a level's script.
public abstract class BaseTask : Component;
