namespace Vorlane;

/// What spreads over the ground at her feet is seen only where ground is.
public sealed class GroundSign : Component
{
    const float SearchHeight = 1; // above her feet and below them

    [Authored(Main = true)] readonly SceneObject sign = null!;

    protected override void LateUpdate() =>
        sign.Active = TerrainBlockManager.blockBelow(Object.Position2D + Vector2.UnitY * SearchHeight, SearchHeight * 2, out _) is not null;
}
