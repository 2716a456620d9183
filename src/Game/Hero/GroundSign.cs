namespace Vorlane;

/// <summary>Hides an effect where there is no ground to show it on.</summary>
public sealed class GroundSign : Component
{
    const float SearchHeight = 1; // units above and below the feet

    [Authored(Main = true)] readonly SceneObject sign = null!;

    /// <summary>Shows the effect if there is ground within one unit above or below the object, and hides it otherwise.</summary>
    protected override void LateUpdate() =>
        sign.Active = TerrainBlockManager.blockBelow(Object.Position2D + Vector2.UnitY * SearchHeight, SearchHeight * 2, out _) is not null;
}
