namespace Vorlane;

/// <summary>Shows an effect on the ground only where there is ground.</summary>
public sealed class GroundSign : Component
{
    const float SearchHeight = 1; // units above and below the feet

    [Authored(Main = true)] readonly SceneObject sign = null!;

    /// <summary>Shows the effect if there is ground close to the object, and hides it otherwise.</summary>
    protected override void LateUpdate() =>
        sign.Active = TerrainBlockManager.blockBelow(Object.Position2D + Vector2.UnitY * SearchHeight, SearchHeight * 2, out _) is not null;
}
