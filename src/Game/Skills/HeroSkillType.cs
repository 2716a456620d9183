namespace Vorlane;

/// <summary>
/// The hero's skills. Stream: flying swords follow the player's strokes. Wave: blades of light. Ultima: the ultimate skill. Each
/// of these three exists with light and with heavy swords. yujianSword: riding a sword.
/// </summary>
public enum HeroSkillType
{
    none, lightSwordStream, heavySwordStream, lightSwordWave, heavySwordWave = 5, lightSwordUltima, heavySwordUltima, yujianSword,
}
