namespace Vorlane;

/// Stays in the ground below her feet, where it covers nobody.
public sealed class AtHerFeet : Component
{
    [Authored(Main = true)] readonly float depth = 1.5f;

    protected override void LateUpdate()
    {
        if (CameraManager.instance?.mainCamera is not { } camera || GamePlay.instance?.hero is not { hasInit: true } hero) return;
        var picture = Object.Parent!.Get<Box>()!.Size;
        var place = (camera.WorldToViewport(new(hero.getFootPos() - new Vector2(0, depth), 0)) - new Vector2(.5f)) * picture;
        Get<Box>()!.Offset = Vector2.Clamp(place, -picture * .45f, picture * .45f);
    }
}
