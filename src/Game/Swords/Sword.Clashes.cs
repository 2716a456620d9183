namespace Vorlane;

// The part of Sword that handles collisions with other swords. Both swords are notified, and each changes only itself.
public sealed partial class Sword
{
    /// <summary>
    /// Set by another sword that was notified first and has already reacted to the collision. This sword then reacts as well.
    /// </summary>
    SwordToSwordCollision? expectedClash;
    bool startRebound;

    /// <summary>Lets the sword bounce off other light swords again. Called when it stops spinning after a bounce.</summary>
    public void exitReound() => startRebound = false;

    /// <summary>
    /// Called when the sword collides with another one. If they fight for opposite sides, this one may bounce off, lose a life or
    /// break. other, me: collision detectors of the other sword and of this one.
    /// </summary>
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

    void clashAsLightSword(SwordToSwordCollision other, SwordToSwordCollision own)
    {
        if (other.type is SwordType.virtualSword or SwordType.none) return;
        if (other.sword is Sword { type: SwordType.lightSword } otherSword)
        {
            if (!startRebound && !otherSword.startRebound) (startRebound, otherSword.expectedClash) = (true, own);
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

    void clashAsVirtualSword(SwordToSwordCollision other, SwordToSwordCollision own)
    {
        if (other.sword is Sword { type: SwordType.virtualSword } otherSword)
        {
            if (!otherSword.isInState<DeadState>()) otherSword.expectedClash = own;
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
