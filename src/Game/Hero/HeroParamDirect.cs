namespace Vorlane;

/// <summary>
/// Steps of level scripts at the beginning and the end of a parkour section. They have no effect: the hero runs the same
/// everywhere.
/// </summary>
public sealed class HeroParamDirect : Component
{
    /// <summary>Only completes the step.</summary>
    public void changeRunParam(DirectorTask task) => task.onSubTaskComplete();
    /// <summary>Only completes the step.</summary>
    public void resetRunParam(DirectorTask task) => task.onSubTaskComplete();
    /// <summary>Only completes the step.</summary>
    public void setParkourDamageFix(DirectorTask task) => task.onSubTaskComplete();
    /// <summary>Only completes the step.</summary>
    public void resetParkourDamageFix(DirectorTask task) => task.onSubTaskComplete();
}
