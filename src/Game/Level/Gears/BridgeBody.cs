namespace Vorlane;

/// <summary>The ground and the visible pieces of a bridge. The pieces rise from below, beginning at the far end.</summary>
public sealed class BridgeBody : BaseActor
{
    const float Thickness = .5f, RiseTime = .3f, BetweenPieces = .15f;

    /// <summary>Prefabs of the pieces, used in turn.</summary>
    [Authored(Main = true)] readonly Prefab<BridgeElementAni>[] elementAniTemplates = [];

    /// <summary>Tint of all pieces.</summary>
    [Authored] readonly Color color = Color.White;

    TerrainBlock? terrainBlock;

    static TerrainBlockManager terrain => GamePlay.instance!.terrainBlockManager;

    /// <summary>
    /// Builds the bridge between two positions in the world. The hero can cross at once, while the pieces still rise one after
    /// the other. The piece at end rises first, the piece at began last.
    /// </summary>
    public void appear(Vector2 began, Vector2 end)
    {
        var (left, right) = began.X < end.X ? (began, end) : (end, began);
        Object.Position2D = left;
        terrainBlock = new SceneObject("Surface", Object).Add(new TerrainBlock { canGenerateSword = false });
        GroundBlocks.Shape(terrainBlock, default, right - left, Thickness);
        terrain.requestAddTerrainBlock(terrainBlock);
        playElementAni(right - left, fromRight: end.X > began.X);
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_Bridge);
    }

    /// <summary>Removes the bridge, with its pieces and its ground.</summary>
    public void onDie()
    {
        if (terrainBlock is not null) terrain.requestRemoveTerrainBlock(terrainBlock);
        dispose();
    }

    void playElementAni(Vector2 span, bool fromRight)
    {
        List<(BridgeElementAni Piece, float Middle)> row = [];
        float aside = elementAniTemplates[0].Sample.aside, length = span.Length(), laid = 0;
        while (length - laid > .01f)
        {
            var piece = elementAniTemplates[row.Count % elementAniTemplates.Length].Spawn(Object);
            foreach (var drawn in piece.Object.GetAllInChildren<Drawable>()) drawn.Tint *= color;
            row.Add((piece, laid + piece.length / 2));
            laid += piece.length;
        }
        row[^1].Piece.showEnd();
        float fit = length / laid; // pieces are scaled to fit, never cut off
        var along = span / length;
        for (int i = 0; i < row.Count; i++)
        {
            row[i].Piece.Object.LocalPosition = new(along * (row[i].Middle * fit - aside), 0);
            row[i].Piece.Object.LocalScale = new(fit, 1);
            row[i].Piece.Object.Right = along;
            row[i].Piece.doAni(RiseTime, BetweenPieces * (fromRight ? row.Count - i : i));
        }
    }
}
