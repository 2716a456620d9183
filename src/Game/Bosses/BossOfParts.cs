namespace Vorlane;

/// <summary>A boss who can't be hurt himself. His parts are separate enemies, and swords are aimed at those parts that can be hit.</summary>
public abstract class BossOfParts : BaseEnemy
{
    readonly HashSet<BaseActor> weakPoints = [];
    readonly List<Vector3> aimPositions = [];

    /// <summary>All parts that the boss had at the start, including defeated ones. May be empty before init.</summary>
    public abstract BaseEnemy[] parts { get; }

    /// <summary>True once all parts of the boss are defeated.</summary>
    public override bool isDefeated => Array.TrueForAll(parts, static part => part.isDefeated);

    /// <summary>Puts the boss into play, without turning him towards his target. Doesn't initialize his parts: overrides must do that.</summary>
    public override void init()
    {
        base.init();
        stopLookAt();
    }

    /// <summary>Takes the boss and all his parts out of play.</summary>
    public override void unInit()
    {
        foreach (var part in parts)
            if (part.hasInit) part.unInit();
        base.unInit();
    }

    /// <summary>Does nothing: only the parts of the boss can be hit.</summary>
    public override void onHurt(int realDamage, HurtPos pos) { }

    static bool isOpen(BaseEnemy part) => part is { hasInit: true, isAlive: true, canBeAimingAt: true };

    /// <summary>Returns the parts that can be hit now. The set is reused: the next call changes it.</summary>
    public override HashSet<BaseActor> getWeaknessPoint()
    {
        weakPoints.Clear();
        foreach (var part in parts)
            if (isOpen(part)) weakPoints.Add(part);
        return weakPoints;
    }

    /// <summary>Returns the points to aim at, one for each part that can be hit now. The list is reused: the next call changes it.</summary>
    public override List<Vector3> getMultipleAimPos()
    {
        aimPositions.Clear();
        foreach (var part in parts)
            if (isOpen(part)) aimPositions.Add(part.getAimPos());
        return aimPositions;
    }
}
