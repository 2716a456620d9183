namespace Vorlane;

/// <summary>
/// A stretch of crumbling ground. Each piece falls shortly after an actor has stepped on it. Once all have fallen, no path leads
/// across any more. This mechanism is never completed.
/// </summary>
public sealed class InstableGroundRoot : BaseGearRoot
{
    // If less than this is left of the length, the rest gets no piece.
    const float ShortestPiece = 1;

    const float Thickness = 1;

    /// <summary>Length of the stretch in world units. It begins at the object's position and extends to the right.</summary>
    [Authored(Main = true)] public readonly float length = 10;

    /// <summary>Prefabs of the pieces, used in turn.</summary>
    [Authored] readonly Prefab<InstableGround>[] templates = [];

    /// <summary>
    /// disAppearDelaySecond: seconds from the first contact until a piece falls; the difficulty can change this time.
    /// fallDuration: seconds that the fall takes.
    /// </summary>
    [Authored] public readonly float disAppearDelaySecond = 2, fallDuration = 1.5f;

    readonly List<InstableGround> items = [];
    TerrainBlock terrainBlock = null!;

    /// <summary>Always instableGround.</summary>
    public override GearRootType gearRootType => GearRootType.instableGround;
    static TerrainBlockManager terrain => GamePlay.instance!.terrainBlockManager;

    /// <summary>Creates the pieces, because they are visible before their level begins.</summary>
    protected override void Wake()
    {
        terrainBlock = new SceneObject("Surface", Object).Add(new TerrainBlock { canGenerateSword = false });
        GroundBlocks.Shape(terrainBlock, default, new(length, 0), Thickness);
        layPieces();
    }

    // Called by Wake, because the pieces are visible before their level begins.
    void layPieces()
    {
        float x = 0;
        for (int i = 0; length - x >= ShortestPiece; i++)
        {
            var piece = templates[i % templates.Length].Spawn(Object);
            float width = piece.getColliderBounds().Width;
            piece.Object.LocalPosition = new(x + width / 2, 0, 0);
            piece.gearRoot = this;
            items.Add(piece);
            x += width;
        }
    }

    /// <summary>Puts the stretch into play: actors can walk on it, and its pieces fall after somebody has stepped on them.</summary>
    public override void init()
    {
        base.init();
        terrain.requestAddTerrainBlock(terrainBlock);
        foreach (var piece in items) piece.init();
        adjustTerrainBodyRigShape();
    }

    /// <summary>Takes the stretch out of play, so that no path leads across any more.</summary>
    public override void unInit()
    {
        base.unInit();
        foreach (var piece in items) piece.unInit();
        items.Clear();
        terrain.requestRemoveTerrainBlock(terrainBlock);
    }

    /// <summary>Called by a piece when it falls. After the last piece, no path leads across the stretch any more.</summary>
    public void instableGroundBreak(InstableGround piece)
    {
        items.Remove(piece);
        if (items.Count > 0) adjustTerrainBodyRigShape();
        else terrain.requestRemoveTerrainBlock(terrainBlock);
    }

    // Swords get stuck in the ground between the first and the last piece that still stand.
    void adjustTerrainBodyRigShape()
    {
        if (items.Count == 0) return;
        float left = items[0].getColliderBounds().X - Object.Position2D.X, right = items[^1].getColliderBounds().Max.X - Object.Position2D.X;
        terrainBlock.setTerrainBodyRigShape([new(left, 0), new(left, -Thickness), new(right, -Thickness), new(right, 0)]);
    }
}
