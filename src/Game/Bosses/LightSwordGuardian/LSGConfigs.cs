namespace Vorlane;

/// <summary>An attack pattern of the bronze giant, a boss: attacks, one after the other.</summary>
public sealed class LSGurdianAttackPattern : DataAsset
{
    /// <summary>The attacks, in their order.</summary>
    public AttackNode[] attackNodes = [];

    /// <summary>One attack of the bronze giant: what each arm does.</summary>
    public sealed class AttackNode
    {
        /// <summary>True if the giant flies to its next position before this attack. Has no effect on the first attack of a stage.</summary>
        public bool move;

        /// <summary>What each arm does: the right one opens gravity fields, the left one sends volleys of swords.</summary>
        public SkillNode right = new(), left = new();

        /// <summary>True if neither arm attacks. The giant then stays idle until it loses an arm.</summary>
        public bool isNothing => !right.isAttack && !left.isAttack;
    }

    /// <summary>Whether one arm of the bronze giant attacks, and the level of its attack, from 0.</summary>
    public sealed class SkillNode
    {
        /// <summary>What the arm does: it uses its skill (attack), or does nothing (none).</summary>
        public LSGuardian.SkillType sType;

        /// <summary>Level of the attack, from 0.</summary>
        public int level;

        /// <summary>True if the arm attacks.</summary>
        public bool isAttack => sType == LSGuardian.SkillType.attack;
    }
}
