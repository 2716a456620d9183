namespace Vorlane;

public enum SwordType
{
    lightSword, heavySword, virtualSword, lightWaveSword, heavyWaveSword, lightUltimaSword, heavyUltimaSword, none = 999, swordEnergy = 1000,
}
