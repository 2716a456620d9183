using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>Fades out the light in front of a forest when the hero enters it, and fades in the light behind the forest when she leaves it.</summary>
public sealed class Skylight : Component
{
    const float FadeOut = .5f, FadeIn = 1;

    [Authored] readonly Glow _Skylight1 = null!, _Skylight2 = null!;
    [Authored] readonly float _Skylight2Power = 1;

    readonly EventHelper eventHelper = new();

    /// <summary>Hides the light behind the forest, and subscribes to the events that the hero enters or leaves the forest.</summary>
    protected override void Wake()
    {
        eventHelper.addListener(ID.OnEnterForest, OnEnterForest);
        eventHelper.addListener(ID.OnExitForest, OnExitForest);
        eventHelper.addListener(ID.OnTurnSkyLight, OnTurnSkyLight);
        (_Skylight2.Alpha, _Skylight2.Object.Active) = (0, false);
    }

    /// <summary>Unsubscribes from the events that the hero enters or leaves the forest.</summary>
    protected override void OnDestroyed() => eventHelper.removeAllListener();

    bool OnEnterForest(CommonEvent eventObj)
    {
        _Skylight1.FadeTo(0, FadeOut).OnComplete(() => _Skylight1.Object.Active = false);
        return false;
    }

    bool OnExitForest(CommonEvent eventObj)
    {
        _Skylight2.Object.Active = true;
        _Skylight2.FadeTo(_Skylight2Power, FadeIn);
        return false;
    }

    bool OnTurnSkyLight(CommonEvent eventObj)
    {
        _Skylight1.Object.Active = _Skylight2.Object.Active = eventObj.eventData is true;
        return false;
    }
}

/// <summary>The area of a forest. Tells Skylight when the hero enters or leaves it.</summary>
public sealed class SkylightTrigger : HeroArea
{
    readonly EventHelper eventHelper = new();

    /// <summary>Called when the hero enters the forest. Fades out the light in front of the forest.</summary>
    protected override void enter() => eventHelper.fireEvent(ID.OnEnterForest);

    /// <summary>Called when the hero leaves the forest. Fades in the light behind the forest.</summary>
    protected override void exit() => eventHelper.fireEvent(ID.OnExitForest);
}
