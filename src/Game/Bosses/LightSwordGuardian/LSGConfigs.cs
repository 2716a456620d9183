namespace Vorlane;

/// What the guardian does, one node after the other.
public sealed class LSGurdianAttackPattern : DataAsset
{
    public AttackNode[] attackNodes = [];

    public sealed class AttackNode
    {
        /// It flies on before it does this.
        public bool move;

        /// The right arm opens fields of gravity, the left one sends volleys.
        public SkillNode right = new(), left = new();

        public bool isNothing => !right.isAttack && !left.isAttack;
    }

    public sealed class SkillNode
    {
        public LSGuardian.SkillType sType;
        public int level;

        public bool isAttack => sType == LSGuardian.SkillType.attack;
    }
}
