namespace Vorlane;

public static partial class NumberConst
{
    /// <summary>Default values of fire and ice, for whatever no talisman sets. Times are in seconds.</summary>
    public static class ElementConst
    {
        public const float DEFAULT_ENEMY_FROZEN_TIME = 5, DEFAULT_ENEMY_BURNED_TIME = 5, DEFAULT_ICE_SPIKE_LFETIME = 4;
        public const float COOL_DOWN_DURATION = .3f, ICE_EXPLOSION_DELAY = 1;
        public const int DEFAULT_ALCOHOL_ADDING = 10;
        public const int FIRE_ON_DAMAGE = 100, FIRE_UPDATE_DAMAGE = 1;
        public const int ICE_ON_DAMAGE = 50, ICE_UPDATE_DAMAGE = 0, ICE_OFF_DAMAGE = 100, ICE_BURST_DAMGE = 50;
    }
}
