namespace Vorlane;

/// What an ultimate strikes with. It hangs below its skill.
public abstract class UltimaBlade : SkillBlade
{
    UltimaSkill? skill;

    /// The share of its damage that the creature takes.
    public float spendForceOn(BaseEnemy creature) => (skill ??= Object.GetInParents<UltimaSkill>()!).spendForceOn(creature);
}
