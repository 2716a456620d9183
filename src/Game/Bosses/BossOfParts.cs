namespace Vorlane;

/// <summary>A boss who can't be hurt himself. His parts are separate enemies, and swords are aimed at those parts that can be hit.</summary>
public abstract class BossOfParts : BaseEnemy
{
    readonly HashSet<BaseActor> weakPoints = [];
    readonly List<Vector3> aimPlaces = [];

    /// <summary>All parts that the boss had at the start, including defeated ones.</summary>
    public abstract BaseEnemy[] parts { get; }

    public override bool isDefeated => Array.TrueForAll(parts, static part => part.isDefeated);

    public override void init()
    {
        base.init();
        stopLookAt();
    }

    public override void unInit()
    {
        foreach (var part in parts)
            if (part.hasInit) part.unInit();
        base.unInit();
    }

    public override void onHurt(int realDamage, HurtPos pos) { }

    static bool isOpen(BaseEnemy part) => part is { hasInit: true, isAlive: true, canBeAimingAt: true };

    public override HashSet<BaseActor> getWeaknessPoint()
    {
        weakPoints.Clear();
        foreach (var part in parts)
            if (isOpen(part)) weakPoints.Add(part);
        return weakPoints;
    }

    public override List<Vector3> getMultipleAimPos()
    {
        aimPlaces.Clear();
        foreach (var part in parts)
            if (isOpen(part)) aimPlaces.Add(part.getAimPos());
        return aimPlaces;
    }
}
