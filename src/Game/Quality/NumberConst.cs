namespace Vorlane;

public static partial class NumberConst
{
    /// <summary>The screen size, in pixels and in world units, that levels and interface are designed for.</summary>
    public static class ResolutionConst
    {
        public const int DESIGNED_SCREEN_WIDTH = 1920, DESIGNED_SCREEN_HEIGHT = 1080;
        public const int DESIGNED_WORLD_WIDTH = 50, DESIGNED_WORLD_HEIGHT = 28;
        public const int PIXEL_PER_UNIT = 40;
    }
}
