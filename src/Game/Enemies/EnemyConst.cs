namespace Vorlane;

public static partial class NumberConst
{
    /// <summary>Default values of EnemyData.</summary>
    public static class EnemyConst
    {
        public const int HEAL_SECTION_VALUE = 50, UDPATE_DIR_INTERVAL = 1;
        public const int DEFAULT_HEALTH = 100, DEFAULT_RESILIENCE = 50;
        public const bool DEFAULT_USE_HEALTH = true, DEFAULT_USE_RESILIENCE = false;
        public const float DEFAULT_AUTORECOVERY_SPEED = 5;

        public const float DEFAULT_JUMP_DISTANCE_X = 10, DEFAULT_JUMP_DISTANCE_Y = 10, DEFAULT_JUMP_TIME = .8f;
        public const float DEFAULT_MOVE_SPEED = 5, DEFAULT_MAX_MOVE_RANGE = float.MaxValue;
        public const int DEFAULT_MAX_MOVE_STEP = int.MaxValue;
    }
}
