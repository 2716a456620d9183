namespace Vorlane;

/// <summary>
/// Controls the light in the arena where the colossus, a boss, appears. All its public methods are script steps. They complete at
/// once, while the light still changes.
/// </summary>
public sealed class HSGSceneDiretor : Component
{
    const string LightPower = "_LightPower", LightSize = "_LightSize", AllLight = "_AllLight";
    const float destLightPower = .5f, bossLightPower = .55f, firstLightTime = 2;

    [Authored(Main = true)] readonly Sprite _Renderer = null!;
    [Authored] readonly float startLightPower = -1, startLightSize = -.55f, startAllLight = .02f, bossAppearChangeTime = 6;

    /// <summary>Script step: makes the arena dark.</summary>
    public void init(DirectorTask task)
    {
        _Renderer.Object.Active = true;
        _Renderer.Values.Set(LightPower, startLightPower);
        _Renderer.Values.Set(LightSize, startLightSize);
        _Renderer.Values.Set(AllLight, startAllLight);
        task.onSubTaskComplete();
    }

    /// <summary>Script step: despite its name, lights the dark arena a little, so that the colossus becomes visible.</summary>
    public void darkLight1(DirectorTask task)
    {
        change(LightPower, startLightPower, destLightPower, firstLightTime);
        task.onSubTaskComplete();
    }

    /// <summary>Script step: lights the arena as the colossus appears.</summary>
    public void darkLightBoss(DirectorTask task)
    {
        change(LightPower, destLightPower, bossLightPower, bossAppearChangeTime);
        change(LightSize, startLightSize, 0, bossAppearChangeTime);
        change(AllLight, startAllLight, 1, bossAppearChangeTime);
        task.onSubTaskComplete();
    }

    /// <summary>Script step: removes the darkness.</summary>
    public void closeDark(DirectorTask task)
    {
        _Renderer.Object.Active = false;
        task.onSubTaskComplete();
    }

    void change(string name, float from, float to, float seconds) =>
        App.Current.Tweens.Number(_Renderer, from, to, seconds, value => _Renderer.Values.Set(name, value)).Ease(Ease.Linear);
}
