namespace Vorlane;

/// A boss as such, whom nothing hurts: his parts are enemies of their own, and swords are sent at those of them that can be hit.
public abstract class BossOfParts : BaseEnemy
{
    readonly HashSet<BaseActor> weakPoints = [];
    readonly List<Vector3> aimPlaces = [];

    /// All that he began with.
    public abstract BaseEnemy[] parts { get; }

    public override bool isBeaten => Array.TrueForAll(parts, static part => part.isBeaten);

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
