namespace Vorlane;

/// Sword against sword. Each of a pair is told, and answers for itself.
public sealed partial class Sword
{
    /// The one that this sword has agreed to meet: the second of a pair to be told finds it here.
    SwordToSwordCollision? expectedClash;
    bool startRebound;

    public void exitReound() => startRebound = false;

    public void performSwordCollision(SwordToSwordCollision other, SwordToSwordCollision me)
    {
        if (other.team == curTeam || other.team == Team.neutral || curTeam == Team.neutral) return;
        switch (type)
        {
            case SwordType.lightSword: clashAsLightSword(other, me); break;
            case SwordType.heavySword: clashAsHeavySword(other); break;
            case SwordType.virtualSword when !isInState<DeadState>(): clashAsVirtualSword(other, me); break;
        }
    }

    void clashAsLightSword(SwordToSwordCollision other, SwordToSwordCollision me)
    {
        if (other.type is SwordType.virtualSword or SwordType.none) return;
        if (other.sword is Sword { type: SwordType.lightSword } otherSword)
        {
            if (!startRebound && !otherSword.startRebound) (startRebound, otherSword.expectedClash) = (true, me);
            else if (expectedClash == other) expectedClash = null;
            else return;
        }
        showClash(other);
        collideAndRebound(other.Object.Parent);
    }

    void clashAsHeavySword(SwordToSwordCollision other)
    {
        if (other.type == SwordType.lightSword) showClash(other);
        else if (other.type is SwordType.heavySword or SwordType.heavyWaveSword or SwordType.heavyUltimaSword)
        {
            showClash(other);
            reduceLife(false, MaterialType.None);
            rebound(other.Object.Parent, -swordHead.Velocity, 1, 1, MaterialType.Sword);
        }
        enemyHeavySwordCollision(other);
    }

    void clashAsVirtualSword(SwordToSwordCollision other, SwordToSwordCollision me)
    {
        if (other.sword is Sword { type: SwordType.virtualSword } otherSword)
        {
            if (!otherSword.isInState<DeadState>()) otherSword.expectedClash = me;
            else if (expectedClash == other) expectedClash = null;
            else return;
        }
        else if (other.type is not (SwordType.heavySword or SwordType.lightWaveSword or SwordType.heavyWaveSword)) return;
        showClash(other);
        collideAndDisappear();
        sound.PlaySwordHit(MaterialType.Buff, SwordType.lightSword, true, Object);
    }

    void showClash(SwordToSwordCollision other) =>
        PlayCollideVFX(other.sword is Component sword ? sword.Object : other.Object, -swordHead.Velocity, other);
}
