namespace Vorlane;

/// <summary>Steps of level scripts that were meant to change how the hero runs in parkour sections. They have no effect.</summary>
public sealed class HeroParamDirect : Component
{
    /// <summary>Completes the script's step, and does nothing else.</summary>
    public void changeRunParam(DirectorTask task) => task.onSubTaskComplete();

    /// <summary>Completes the script's step, and does nothing else.</summary>
    public void resetRunParam(DirectorTask task) => task.onSubTaskComplete();

    /// <summary>Completes the script's step, and does nothing else.</summary>
    public void setParkourDamageFix(DirectorTask task) => task.onSubTaskComplete();

    /// <summary>Completes the script's step, and does nothing else.</summary>
    public void resetParkourDamageFix(DirectorTask task) => task.onSubTaskComplete();
}
