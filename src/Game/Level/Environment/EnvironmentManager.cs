namespace Vorlane;

/// The grass of the level that swords and wind bend, and the gusts that run through it.
public sealed class EnvironmentManager : BaseActorManager, IManager
{
    readonly HashSet<WindRect> windSet = [];
    Routine? gusts;

    public override void unInit()
    {
        base.unInit();
        gusts?.Stop();
        clearWinds();
        UnInitAllActor();
    }

    /// What stands in the level before stays to be seen, but nothing moves it any more.
    public void afterLevelLoad()
    {
        UnInitAllActor();
        gusts?.Stop();
        clearWinds();
        if (GamePlay.instance!.levelManager.getLevelEnvironmentData() is not { } data) return;
        addActor(data.getData());
        if (data is { _windBeganPos: not null, _windEndPos: not null }) gusts = App.Current.Routines.Start(blow(data));
    }

    IEnumerator<Wait> blow(LevelEnvironmentData data)
    {
        while (data.Exists())
        {
            if (windSet.Count < data.windExistMaxNum) createWind(data);
            yield return Wait.Seconds(data.windCreateGapLowerLimit + App.Current.CosmeticRandom.Unit * data.windCreateGapRandomRange);
        }
    }

    void createWind(LevelEnvironmentData data)
    {
        var dice = App.Current.CosmeticRandom;
        var wind = data._windRectTemplate!.Spawn(data.getGenerateRoot());
        wind.init();
        float width = data.windWidthLowerLimit + dice.Unit * data.windWidthRandomRange, push = dice.Range(1f, 3) * .001f;
        wind.blow(this, data._windBeganPos!.Position2D, data._windEndPos!.Position2D, new(push), width, data.windHeight,
            data.windSpeedLowerLimit + dice.Unit * data.windSpeedRandomRange);
        windSet.Add(wind);
    }

    void clearWinds()
    {
        foreach (var wind in windSet) wind.Object.Destroy();
        windSet.Clear();
    }

    public void removeWind(WindRect wind)
    {
        windSet.Remove(wind);
        wind.Object.Destroy();
    }
}
