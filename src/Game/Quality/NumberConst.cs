namespace Vorlane;

/// <summary>Constants of the game, grouped by subject.</summary>
public static partial class NumberConst
{
    /// <summary>The screen size, in pixels and in world units, that levels and interface are designed for.</summary>
    public static class ResolutionConst
    {
        /// <summary>The screen size for which the interface is designed, in pixels.</summary>
        public const int DESIGNED_SCREEN_WIDTH = 1920, DESIGNED_SCREEN_HEIGHT = 1080;

        /// <summary>The area of the world that a screen of the designed size shows, in world units.</summary>
        public const int DESIGNED_WORLD_WIDTH = 50, DESIGNED_WORLD_HEIGHT = 28;

        /// <summary>Number of pixels per world unit on a screen of the designed size.</summary>
        public const int PIXEL_PER_UNIT = 40;
    }
}
