namespace Vorlane;

/// <summary>Places its box below the hero's feet, on the ground, where it covers no characters.</summary>
public sealed class AtHerFeet : Component
{
    /// <summary>Distance below the feet, in units of the level.</summary>
    [Authored(Main = true)] readonly float depth = 1.5f;

    /// <summary>Moves the box below the hero's feet in each frame, but never beyond the edges of the screen.</summary>
    protected override void LateUpdate()
    {
        if (CameraManager.instance?.mainCamera is not { } camera || GamePlay.instance?.hero is not { hasInit: true } hero) return;
        var picture = Object.Parent!.Get<Box>()!.Size;
        var position = (camera.WorldToViewport(new(hero.getFootPos() - new Vector2(0, depth), 0)) - new Vector2(.5f)) * picture;
        Get<Box>()!.Offset = Vector2.Clamp(position, -picture * .45f, picture * .45f);
    }
}
