namespace Vorlane;

/// <summary>
/// Steps of level scripts at the beginning and the end of a parkour section. Without effect: the hero runs the same everywhere.
/// </summary>
public sealed class HeroParamDirect : Component
{
    public void changeRunParam(DirectorTask task) => task.onSubTaskComplete();
    public void resetRunParam(DirectorTask task) => task.onSubTaskComplete();
    public void setParkourDamageFix(DirectorTask task) => task.onSubTaskComplete();
    public void resetParkourDamageFix(DirectorTask task) => task.onSubTaskComplete();
}
