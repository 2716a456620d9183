namespace Vorlane;

/// <summary>An attack pattern of the bronze giant, a boss: attacks, one after the other.</summary>
public sealed class LSGurdianAttackPattern : DataAsset
{
    /// <summary>The attacks, in their order.</summary>
    public AttackNode[] attackNodes = [];

    /// <summary>One attack of the bronze giant: what each arm does.</summary>
    public sealed class AttackNode
    {
        /// <summary>True if the giant flies to its next position before this attack.</summary>
        public bool move;

        /// <summary>What each arm does: the right one opens gravity fields, the left one sends volleys of swords.</summary>
        public SkillNode right = new(), left = new();

        /// <summary>True if neither arm attacks.</summary>
        public bool isNothing => !right.isAttack && !left.isAttack;
    }

    /// <summary>What one arm of the bronze giant does, and at which level.</summary>
    public sealed class SkillNode
    {
        /// <summary>Whether the arm attacks.</summary>
        public LSGuardian.SkillType sType;

        /// <summary>Level of the attack, from 0.</summary>
        public int level;

        /// <summary>True if the arm attacks.</summary>
        public bool isAttack => sType == LSGuardian.SkillType.attack;
    }
}
