namespace Vorlane;

/// The ground in play: that of the current level and of the one before, and what mechanisms add. Knows the ways over it.
public sealed class TerrainBlockManager : BaseActorManager, IManager
{
    const string Layer = "VirtualTerrainBlock";

    /// How far below a point its ground may lie.
    const float LookDown = 5;

    static readonly Vector2 Y_OFFSET = new(0, .1f);

    readonly List<List<TerrainBlock>> oldBlocksList = []; // one for each level, the oldest first
    readonly List<TerrainBlock> allBlocks = [];
    readonly TerrainsGraph terrainsGraph = new();
    readonly GraphPathFind graphPathFind;
    readonly RayHit[] below = new RayHit[3];
    EventHelper? eventHelper;

    public TerrainBlockManager() => graphPathFind = new(terrainsGraph);

    public static uint VTBLAYER => App.Current.Layers.Mask(Layer);
    public IReadOnlyList<TerrainBlock> getAllTerrainBlocks() => allBlocks;

    static LevelManager level => GamePlay.instance!.levelManager;

    public override void init()
    {
        App.Current.Journal.Info("TerrainBlockManager init");
        base.init();
        eventHelper = new EventHelper();
        terrainsGraph.clear();
    }

    public override void unInit()
    {
        App.Current.Journal.Info("TerrainBlockManager unInit");
        base.unInit();
        terrainsGraph.clear();
        eventHelper = null;
        oldBlocksList.Clear();
        allBlocks.Clear();
    }

    /// The blocks of the level before stay; those of the one before that go.
    public void afterLevelLoad()
    {
        var blocks = level.getLevelTerrainBlocks() ?? [];
        oldBlocksList.Add(blocks);
        if (oldBlocksList.Count > 2)
        {
            ZLog.log("delete blocks List");
            foreach (var block in oldBlocksList[0]) remove(block);
            oldBlocksList.RemoveAt(0);
        }
        ZLog.log("addnew blocks List");
        foreach (var block in blocks) add(block);
        onChange();
        level.NextLevelData?.terrainBlockData.Preset();
    }

    void add(TerrainBlock block)
    {
        if (!allBlocks.Contains(block)) allBlocks.Add(block);
        block.init();
    }

    /// What is ready already stays as it is.
    public static void initBlocks(IEnumerable<TerrainBlock> blocks)
    {
        foreach (var block in blocks) block.init();
    }

    void remove(TerrainBlock block)
    {
        if (allBlocks.Remove(block) && block.hasInit) block.unInit();
    }

    void onChange()
    {
        terrainsGraph.createGraphWithTerrains(allBlocks);
        eventHelper?.fireEvent(CommonEvent.ID.onTerrainChange);
    }

    /// Ground that comes into play by itself leaves with the current level. Whoever adds a block twice has it once.
    public void requestAddTerrainBlock(TerrainBlock? block)
    {
        if (block is null || allBlocks.Contains(block)) return;
        add(block);
        if (oldBlocksList.Count > 0) oldBlocksList[^1].Add(block);
        else ZLog.error("数组越界，后面继续查清楚！");
        onChange();
    }

    public void requestRemoveTerrainBlock(TerrainBlock block)
    {
        if (!allBlocks.Contains(block)) return;
        remove(block);
        foreach (var blocks in oldBlocksList) blocks.Remove(block);
        onChange();
    }

    /// To be told when a block has come to rest at another place: the ways over it are new.
    public void requestMoveTerrainBlock(TerrainBlock block)
    {
        if (allBlocks.Contains(block)) onChange();
    }

    /// Ground that was laid out for later, with all its blocks.
    public void showGround(SceneObject ground)
    {
        ground.Active = true;
        foreach (var block in ground.GetAllInChildren<TerrainBlock>()) requestAddTerrainBlock(block);
    }

    public void hideGround(SceneObject ground)
    {
        foreach (var block in ground.GetAllInChildren<TerrainBlock>()) requestRemoveTerrainBlock(block);
        ground.Active = false;
    }

    // ---- questions

    /// The block whose surface a ray straight down meets first.
    public static TerrainBlock? blockBelow(Vector2 pos, float length, out Vector2 point)
    {
        var hit = App.Current.Physics.RayCast(pos, -Vector2.UnitY, length, VTBLAYER);
        point = hit?.Point ?? pos;
        return hit?.Collider.Object.Get<TerrainBlock>();
    }

    public TerrainBlock? getTerrainBlockBelow(Vector2 pos) => blockBelow(pos, LookDown, out _);
    public bool CheckIsHasTerrainBlockInX(Vector2 pos) => App.Current.Physics.RayCast(pos, -Vector2.UnitY, LookDown, VTBLAYER) is not null;

    /// A little above the ground below the point; without ground the point itself.
    public Vector2 GetTerrainPositionInXY(Vector2 specifyPos)
    {
        if (App.Current.Physics.RayCast(specifyPos, -Vector2.UnitY, LookDown, VTBLAYER) is { } hit) return hit.Point + Y_OFFSET;
        ZLog.ErrorFormat("Can not found the terrain point!  {0}", specifyPos);
        return specifyPos;
    }

    /// The blocks below x in all that is seen, the highest first, three at the most. Stations for riding swords don't count.
    public void GetVTBInRangeX(float x, List<TerrainBlock> terrainBlocks)
    {
        if (CameraManager.instance?.mainCamera is not { } camera) return;
        var view = camera.View;
        int found = App.Current.Physics.RayCast(new(x, view.Y + view.Height), -Vector2.UnitY, view.Height, VTBLAYER, below);
        foreach (var hit in below.AsSpan(0, found))
            if (hit.Collider.Object is { Parent: not { Tag: "TreadYujian" } } made && made.Get<TerrainBlock>() is { hasInit: true } block
                && block.rightSurfacePointPos.X > block.leftSurfacePointPos.X) terrainBlocks.Add(block);
    }

    /// The one whose middle is nearest; null where there is no ground at all.
    public TerrainBlock? getNearestTerrainBlock(Vector2 pos) => allBlocks.MinBy(block => Vector2.DistanceSquared(block.centerSurfacePointPos, pos));

    /// What the player sees between two places of the level. Below 0 wide where he sees nothing of it.
    public static Area calcuBoundary(float dataLeftBoundaryX, float dataRightBoundaryX)
    {
        var view = CameraManager.instance?.mainCamera?.View ?? default;
        float left = Math.Max(view.Low.X, dataLeftBoundaryX), right = Math.Min(view.High.X, dataRightBoundaryX);
        return new(left, view.Y, right - left, view.Height);
    }

    public bool hasWay(Vector2 startPos, Vector2 endPos, float validityDist, float judgeHigh) =>
        graphPathFind.hasWay(startPos + Vector2.UnitY, endPos + Vector2.UnitY, validityDist, judgeHigh + 1);

    /// null where there is no way. validityDist, judgeHigh: how far he jumps, and how far below a point its ground may lie.
    public List<GraphPathFind.pathPoint>? terrainPathFind(Vector2 startPos, Vector2 endPos, float validityDist, float judgeHigh) =>
        graphPathFind.findShortestPath(startPos + Vector2.UnitY, endPos + Vector2.UnitY, validityDist, judgeHigh + 1);
}
