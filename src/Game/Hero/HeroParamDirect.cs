namespace Vorlane;

/// Steps of level scripts that mark where a run over obstacles begins and ends. She runs alike in all of them.
public sealed class HeroParamDirect : Component
{
    public void changeRunParam(DirectorTask task) => task.onSubTaskComplete();
    public void resetRunParam(DirectorTask task) => task.onSubTaskComplete();
    public void setParkourDamageFix(DirectorTask task) => task.onSubTaskComplete();
    public void resetParkourDamageFix(DirectorTask task) => task.onSubTaskComplete();
}
