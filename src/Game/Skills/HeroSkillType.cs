namespace Vorlane;

/// <summary>
/// The hero's skills. A stream leads flying swords, a wave is the second skill and an ultima the greatest one, each with light
/// and with heavy swords. yujianSword is riding a sword.
/// </summary>
public enum HeroSkillType
{
    none, lightSwordStream, heavySwordStream, lightSwordWave, heavySwordWave = 5, lightSwordUltima, heavySwordUltima, yujianSword,
}
