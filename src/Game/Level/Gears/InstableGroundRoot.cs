namespace Vorlane;

/// A stretch of crumbling ground: a row of pieces that fall one by one. With the last of them the way over it is gone.
public sealed class InstableGroundRoot : BaseGearRoot
{
    /// The shortest end that still gets a piece.
    const float ShortestPiece = 1;

    const float Thickness = 1;

    /// How far it goes to the right from its own place.
    [Authored(Main = true)] public readonly float length = 10;

    /// Laid in turn.
    [Authored] readonly Template<InstableGround>[] templates = [];

    /// Seconds until a piece that was stepped on falls, and until it is out of sight.
    [Authored] public readonly float disAppearDelaySecond = 2, fallDuration = 1.5f;

    readonly List<InstableGround> items = [];
    TerrainBlock terrainBlock = null!;

    public override GearRootType gearRootType => GearRootType.instableGround;
    static TerrainBlockManager terrain => GamePlay.instance!.terrainBlockManager;

    protected override void Wake()
    {
        terrainBlock = new SceneObject("Surface", Object).Add(new TerrainBlock { canGenerateSword = false });
        GroundBlocks.Shape(terrainBlock, default, new(length, 0), Thickness);
        layPieces();
    }

    /// They are seen before their level begins.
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

    public override void init()
    {
        base.init();
        terrain.requestAddTerrainBlock(terrainBlock);
        foreach (var piece in items) piece.init();
        adjustTerrainBodyRigShape();
    }

    public override void unInit()
    {
        base.unInit();
        foreach (var piece in items) piece.unInit();
        items.Clear();
        terrain.requestRemoveTerrainBlock(terrainBlock);
    }

    public void instableGroundBreak(InstableGround piece)
    {
        items.Remove(piece);
        if (items.Count > 0) adjustTerrainBodyRigShape();
        else terrain.requestRemoveTerrainBlock(terrainBlock);
    }

    /// What swords stick in reaches from the first standing piece to the last.
    void adjustTerrainBodyRigShape()
    {
        if (items.Count == 0) return;
        float left = items[0].getColliderBounds().X - Object.Position2D.X, right = items[^1].getColliderBounds().High.X - Object.Position2D.X;
        terrainBlock.setTerrainBodyRigShape([new(left, 0), new(left, -Thickness), new(right, -Thickness), new(right, 0)]);
    }
}
