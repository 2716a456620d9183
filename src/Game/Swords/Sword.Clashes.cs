namespace Vorlane;

/// Sword against sword. Each of a pair is told, and answers for itself.
public sealed partial class Sword
{
    /// The one that this sword has agreed to meet: the second of a pair to be told finds it here.
    SwordToSwordCollision? otherSwordCollision;
    bool startRebound;

    public void exitReound() => startRebound = false;

    public void performSwordCollision(SwordToSwordCollision other, SwordToSwordCollision me)
    {
        if (other.team == curTeam || other.team == Team.neutral || curTeam == Team.neutral) return;
        switch (type)
        {
            case SwordType.lightSword: meetAsLight(other, me); break;
            case SwordType.heavySword: meetAsHeavy(other); break;
            case SwordType.virtualSword when !isInState<DeadState>(): meetAsVirtual(other, me); break;
        }
    }

    void meetAsLight(SwordToSwordCollision other, SwordToSwordCollision me)
    {
        if (other.type is SwordType.virtualSword or SwordType.none) return;
        if (other.sword is Sword { type: SwordType.lightSword } otherSword)
        {
            if (!startRebound && !otherSword.startRebound) (startRebound, otherSword.otherSwordCollision) = (true, me);
            else if (otherSwordCollision == other) otherSwordCollision = null;
            else return;
        }
        clashWith(other);
        collideAndRebound(other.Object.Parent);
    }

    void meetAsHeavy(SwordToSwordCollision other)
    {
        if (other.type == SwordType.lightSword) clashWith(other);
        else if (other.type is SwordType.heavySword or SwordType.heavyWaveSword or SwordType.heavyUltimaSword)
        {
            clashWith(other);
            reduceLife(false, MaterialType.None);
            rebound(other.Object.Parent, -swordHead.Velocity, 1, 1, MaterialType.Sword);
        }
        enemyHeavySwordCollision(other);
    }

    void meetAsVirtual(SwordToSwordCollision other, SwordToSwordCollision me)
    {
        if (other.sword is Sword { type: SwordType.virtualSword } otherSword)
        {
            if (!otherSword.isInState<DeadState>()) otherSword.otherSwordCollision = me;
            else if (otherSwordCollision == other) otherSwordCollision = null;
            else return;
        }
        else if (other.type is not (SwordType.heavySword or SwordType.lightWaveSword or SwordType.heavyWaveSword)) return;
        clashWith(other);
        collideAndDisappear();
        sound.PlaySwordHit(MaterialType.Buff, SwordType.lightSword, true, Object);
    }

    void clashWith(SwordToSwordCollision other) =>
        PlayCollideVFX(other.sword is Component sword ? sword.Object : other.Object, -swordHead.Velocity, other);
}
