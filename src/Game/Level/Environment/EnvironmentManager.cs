namespace Vorlane;

/// <summary>Manages the plants of the current level that bend on contact, and creates the gusts of wind that bend them.</summary>
public sealed class EnvironmentManager : BaseActorManager, IManager
{
    readonly HashSet<WindRect> windSet = [];
    Routine? gusts;

    /// <summary>Removes the gusts of wind and takes all plants out of play. The plants stay visible, but contacts no longer bend them.</summary>
    public override void unInit()
    {
        base.unInit();
        gusts?.Stop();
        clearWinds();
        UnInitAllActor();
    }

    /// <summary>
    /// Puts the plants of the new level into play and starts its gusts of wind. Plants of the previous level stay visible, but
    /// contacts no longer bend them.
    /// </summary>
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
        var random = App.Current.CosmeticRandom;
        var wind = data._windRectTemplate!.Spawn(data.getGenerateRoot());
        wind.init();
        float width = data.windWidthLowerLimit + random.Unit * data.windWidthRandomRange, push = random.Range(1f, 3) * .001f;
        wind.blow(this, data._windBeganPos!.Position2D, data._windEndPos!.Position2D, new(push), width, data.windHeight,
            data.windSpeedLowerLimit + random.Unit * data.windSpeedRandomRange);
        windSet.Add(wind);
    }

    void clearWinds()
    {
        foreach (var wind in windSet) wind.Object.Destroy();
        windSet.Clear();
    }

    /// <summary>Destroys a gust of wind. Called by the gust itself when it has crossed the level.</summary>
    public void removeWind(WindRect wind)
    {
        windSet.Remove(wind);
        wind.Object.Destroy();
    }
}
