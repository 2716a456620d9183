namespace Vorlane;

/// What a twin fights with: the lantern in one hand, the hook in the other, and the face on the belly that calls the dead.
public enum OxHorseSkillType { None, Danmaku, Hook, Summon }

/// What a twin does, turn after turn.
public sealed class OxHorseAttackMode : DataAsset
{
    public AttackNode[] AttackNodes = [];

    /// One turn. Parts that are down sit it out.
    public sealed class AttackNode
    {
        public SkillNode DanmakuNode = new(), HookNode = new(), SummonNode = new();
    }

    public sealed class SkillNode
    {
        public bool Attack;
        public int Level;
    }
}
