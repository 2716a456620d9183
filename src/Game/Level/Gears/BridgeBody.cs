namespace Vorlane;

/// The bridge itself. Its pieces rise from below, that at the far end first.
public sealed class BridgeBody : BaseActor
{
    const float Thickness = .5f, RiseTime = .3f, BetweenPieces = .15f;

    /// Laid in turn.
    [Authored(Main = true)] readonly Template<BridgeElementAni>[] elementAniTemplates = [];

    /// Can be walked over before the last piece is in its place.
    public void appear(Vector2 began, Vector2 end)
    {
        var (left, right) = began.X < end.X ? (began, end) : (end, began);
        Object.Place = left;
        var block = new SceneObject("Surface", Object).Add(new TerrainBlock { canGenerateSword = false });
        GroundBlocks.Shape(block, default, right - left, Thickness);
        GamePlay.instance!.terrainBlockManager.requestAddTerrainBlock(block);
        playElementAni(right - left, fromRight: end.X > began.X);
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_Bridge);
    }

    void playElementAni(Vector2 way, bool fromRight)
    {
        List<(BridgeElementAni Piece, float Middle)> row = [];
        float length = way.Length(), laid = 0;
        for (int i = 0; length - laid > .01f; i++)
        {
            var template = elementAniTemplates[i % elementAniTemplates.Length];
            float whole = template.Sample.length, part = Math.Min(whole, length - laid);
            var piece = template.Spawn(Object);
            piece.Object.LocalScale = new(part / whole, 1);
            row.Add((piece, laid + part / 2));
            laid += part;
        }
        var along = way / length;
        for (int i = 0; i < row.Count; i++)
        {
            row[i].Piece.Object.LocalPosition = new(along * row[i].Middle, 0);
            row[i].Piece.Object.Right = along;
            row[i].Piece.doAni(RiseTime, BetweenPieces * (fromRight ? row.Count - i : i));
        }
    }
}
