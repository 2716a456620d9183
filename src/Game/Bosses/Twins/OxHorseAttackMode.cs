namespace Vorlane;

/// <summary>
/// Parts with which a twin fights, one of two bosses: the lantern in one hand (Danmaku), the hook in the other, and the face on
/// his belly, which summons enemies.
/// </summary>
public enum OxHorseSkillType { None, Danmaku, Hook, Summon }

/// <summary>An attack pattern of a twin, one of two bosses: attacks, one after the other.</summary>
public sealed class OxHorseAttackMode : DataAsset
{
    /// <summary>The attacks, in their order.</summary>
    public AttackNode[] AttackNodes = [];

    /// <summary>What each part of a twin does in one attack. Parts that are defeated are left out.</summary>
    public sealed class AttackNode
    {
        /// <summary>What the lantern, the hook and the face on the belly do.</summary>
        public SkillNode DanmakuNode = new(), HookNode = new(), SummonNode = new();
    }

    /// <summary>Whether a part of a twin attacks, and at which level.</summary>
    public sealed class SkillNode
    {
        /// <summary>True if the part attacks.</summary>
        public bool Attack;

        /// <summary>Level of the attack, from 0.</summary>
        public int Level;
    }
}
