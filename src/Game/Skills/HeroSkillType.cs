namespace Vorlane;

public enum HeroSkillType
{
    none, lightSwordStream, heavySwordStream, lightSwordWave, heavySwordWave = 5, lightSwordUltima, heavySwordUltima, yujianSword,
}
