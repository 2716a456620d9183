namespace Vorlane;

public static partial class NumberConst
{
    /// What levels and interface are laid out for: pixels, and units of the world.
    public static class ResolutionConst
    {
        public const int DESIGNED_SCREEN_WIDTH = 1920, DESIGNED_SCREEN_HEIGHT = 1080;
        public const int DESIGNED_WORLD_WIDTH = 50, DESIGNED_WORLD_HEIGHT = 28;
        public const int PIXEL_PER_UNIT = 40;
    }
}
