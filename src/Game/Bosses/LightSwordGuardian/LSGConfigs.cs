namespace Vorlane;

/// <summary>An attack pattern of the bronze giant: attacks, one after the other.</summary>
public sealed class LSGurdianAttackPattern : DataAsset
{
    public AttackNode[] attackNodes = [];

    /// <summary>One attack: what each arm does.</summary>
    public sealed class AttackNode
    {
        /// <summary>True if the giant flies to its next position before this attack.</summary>
        public bool move;

        /// <summary>Skills of the arms: the right one opens gravity fields, the left one sends volleys of swords.</summary>
        public SkillNode right = new(), left = new();

        /// <summary>True if neither arm attacks.</summary>
        public bool isNothing => !right.isAttack && !left.isAttack;
    }

    /// <summary>What one arm does, and at which level.</summary>
    public sealed class SkillNode
    {
        public LSGuardian.SkillType sType;
        public int level;

        public bool isAttack => sType == LSGuardian.SkillType.attack;
    }
}
