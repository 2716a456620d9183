namespace Vorlane;

/// <summary>
/// Parts with which a twin fights: the lantern in one hand (Danmaku), the hook in the other, and the face on his belly, which summons
/// enemies.
/// </summary>
public enum OxHorseSkillType { None, Danmaku, Hook, Summon }

/// <summary>An attack pattern of a twin: attacks, one after the other.</summary>
public sealed class OxHorseAttackMode : DataAsset
{
    public AttackNode[] AttackNodes = [];

    /// <summary>What each part does in one attack. Parts that are defeated are left out.</summary>
    public sealed class AttackNode
    {
        public SkillNode DanmakuNode = new(), HookNode = new(), SummonNode = new();
    }

    /// <summary>Whether a part attacks, and at which level.</summary>
    public sealed class SkillNode
    {
        public bool Attack;
        public int Level;
    }
}
