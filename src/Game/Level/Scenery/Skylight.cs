using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>Light that falls from the sky. It goes out when the hero enters a forest, and another light appears when she leaves it.</summary>
public sealed class Skylight : Component
{
    const float FadeOut = .5f, FadeIn = 1;

    [Authored] readonly Glow _Skylight1 = null!, _Skylight2 = null!;
    [Authored] readonly float _Skylight2Power = 1;

    readonly EventHelper eventHelper = new();

    /// <summary>Hides the second light, and subscribes to the hero's way through the forest.</summary>
    protected override void Wake()
    {
        eventHelper.addListener(ID.OnEnterForest, OnEnterForest);
        eventHelper.addListener(ID.OnExitForest, OnExitForest);
        eventHelper.addListener(ID.OnTurnSkyLight, OnTurnSkyLight);
        (_Skylight2.Alpha, _Skylight2.Object.Active) = (0, false);
    }

    /// <summary>Stops listening to the hero's way through the forest.</summary>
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

/// <summary>The area of a forest. Turns the light from the sky off while the hero is inside.</summary>
public sealed class SkylightTrigger : HeroArea
{
    readonly EventHelper eventHelper = new();

    /// <summary>Fades out the light from the sky.</summary>
    protected override void enter() => eventHelper.fireEvent(ID.OnEnterForest);
    /// <summary>Fades in the light on the other side of the forest.</summary>
    protected override void exit() => eventHelper.fireEvent(ID.OnExitForest);
}
