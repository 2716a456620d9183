namespace Vorlane;

// The constants for fire and ice.
public static partial class NumberConst
{
    /// <summary>Default values for the fire talisman, and for ice, which no talisman uses.</summary>
    public static class ElementConst
    {
        /// <summary>DEFAULT_ENEMY_BURNED_TIME: default time for which an enemy burns, in seconds. The other two have no effect.</summary>
        public const float DEFAULT_ENEMY_FROZEN_TIME = 5, DEFAULT_ENEMY_BURNED_TIME = 5, DEFAULT_ICE_SPIKE_LFETIME = 4;

        /// <summary>COOL_DOWN_DURATION: seconds between two losses of health while an enemy burns. ICE_EXPLOSION_DELAY has no effect.</summary>
        public const float COOL_DOWN_DURATION = .3f, ICE_EXPLOSION_DELAY = 1;

        /// <summary>Has no effect.</summary>
        public const int DEFAULT_ALCOHOL_ADDING = 10;

        /// <summary>
        /// FIRE_ON_DAMAGE: default damage when a burning sword explodes. FIRE_UPDATE_DAMAGE: default damage each time that a
        /// burning enemy loses health.
        /// </summary>
        public const int FIRE_ON_DAMAGE = 100, FIRE_UPDATE_DAMAGE = 1;

        /// <summary>These have no effect.</summary>
        public const int ICE_ON_DAMAGE = 50, ICE_UPDATE_DAMAGE = 0, ICE_OFF_DAMAGE = 100, ICE_BURST_DAMGE = 50;
    }
}
