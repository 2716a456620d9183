namespace Vorlane;

/// <summary>Keeps the component's box a little below the hero's feet, where it covers no characters.</summary>
public sealed class AtHerFeet : Component
{
    /// <summary>Distance below the feet, in units of the level.</summary>
    [Authored(Main = true)] readonly float depth = 1.5f;

    /// <summary>Moves the box below the hero's feet. If she is near the edge of the screen or beyond it, the box stops before the edge.</summary>
    protected override void LateUpdate()
    {
        if (CameraManager.instance?.mainCamera is not { } camera || GamePlay.instance?.hero is not { hasInit: true } hero) return;
        var viewSize = Object.Parent!.Get<Box>()!.Size;
        var position = (camera.WorldToViewport(new(hero.getFootPos() - new Vector2(0, depth), 0)) - new Vector2(.5f)) * viewSize;
        Get<Box>()!.Offset = Vector2.Clamp(position, -viewSize * .45f, viewSize * .45f);
    }
}
