namespace Vorlane;

// Constants for enemies.
public static partial class NumberConst
{
    /// <summary>Constants for enemies, most of them defaults of <see cref="EnemyData"/>.</summary>
    public static class EnemyConst
    {
        /// <summary>
        /// HEAL_SECTION_VALUE is never read. UDPATE_DIR_INTERVAL: seconds between the turns of an enemy to its target. (Misspelt:
        /// "update".)
        /// </summary>
        public const int HEAL_SECTION_VALUE = 50, UDPATE_DIR_INTERVAL = 1;

        /// <summary>Default maximum of an enemy's health and of its balance, in points.</summary>
        public const int DEFAULT_HEALTH = 100, DEFAULT_RESILIENCE = 50;

        /// <summary>Whether enemies have health and balance by default.</summary>
        public const bool DEFAULT_USE_HEALTH = true, DEFAULT_USE_RESILIENCE = false;

        /// <summary>Default for the points of balance that an enemy regains per second.</summary>
        public const float DEFAULT_AUTORECOVERY_SPEED = 5;

        /// <summary>Never read. Meant as the reach of an enemy's jump in world units, and its duration in seconds.</summary>
        public const float DEFAULT_JUMP_DISTANCE_X = 10, DEFAULT_JUMP_DISTANCE_Y = 10, DEFAULT_JUMP_TIME = .8f;

        /// <summary>
        /// DEFAULT_MOVE_SPEED: default of <see cref="EnemyData.masureParam"/>, the pace of an enemy. DEFAULT_MAX_MOVE_RANGE:
        /// never read.
        /// </summary>
        public const float DEFAULT_MOVE_SPEED = 5, DEFAULT_MAX_MOVE_RANGE = float.MaxValue;

        /// <summary>Never read. Meant as the largest number of steps that an enemy takes.</summary>
        public const int DEFAULT_MAX_MOVE_STEP = int.MaxValue;
    }
}
