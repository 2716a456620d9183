namespace Vorlane;

/// <summary>
/// The parts with which each of the twins, two bosses, attacks. Danmaku: the lantern in one hand, which shoots fireballs. Hook:
/// the hook in the other hand. Summon: the face on his belly, which summons enemies.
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

    /// <summary>An order for one part of a twin: whether the part attacks, and at which level.</summary>
    public sealed class SkillNode
    {
        /// <summary>True if the part attacks.</summary>
        public bool Attack;

        /// <summary>Level of the attack, from 0.</summary>
        public int Level;
    }
}
