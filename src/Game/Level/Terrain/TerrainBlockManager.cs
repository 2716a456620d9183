namespace Vorlane;

/// <summary>
/// Manages the ground on which actors can walk: that of the current and the previous level, and what mechanisms add. Also finds
/// paths across it.
/// </summary>
public sealed class TerrainBlockManager : BaseActorManager, IManager
{
    const string Layer = "VirtualTerrainBlock";

    // How far below a position ground is searched for, in world units.
    const float LookDown = 5;

    static readonly Vector2 Y_OFFSET = new(0, .1f);

    readonly List<List<TerrainBlock>> oldBlocksList = []; // one list for each level, the oldest first
    readonly List<TerrainBlock> allBlocks = [];
    readonly TerrainsGraph terrainsGraph = new();
    readonly GraphPathFind graphPathFind;
    readonly RayHit[] below = new RayHit[3];
    EventHelper? eventHelper;

    public TerrainBlockManager() => graphPathFind = new(terrainsGraph);

    /// <summary>Mask of the physics layer with the surfaces of all ground, for ray casts.</summary>
    public static uint VTBLAYER => App.Current.Layers.Mask(Layer);

    /// <summary>Returns all blocks of ground that are in play. The list changes when blocks are added or removed.</summary>
    public IReadOnlyList<TerrainBlock> getAllTerrainBlocks() => allBlocks;

    static LevelManager level => GamePlay.instance!.levelManager;

    /// <summary>Starts the manager without any ground. afterLevelLoad adds that of the level.</summary>
    public override void init()
    {
        App.Current.Journal.Info("TerrainBlockManager init");
        base.init();
        eventHelper = new EventHelper();
        terrainsGraph.clear();
    }

    /// <summary>Ends the manager and empties its list of ground. The blocks themselves stay as they are.</summary>
    public override void unInit()
    {
        App.Current.Journal.Info("TerrainBlockManager unInit");
        base.unInit();
        terrainsGraph.clear();
        eventHelper = null;
        oldBlocksList.Clear();
        allBlocks.Clear();
    }

    /// <summary>
    /// Adds the ground of the new level. That of the previous level stays, and that of the level before the previous one is
    /// removed.
    /// </summary>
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

    /// <summary>
    /// Puts blocks into play without adding them to the ground on which paths lead. Blocks that are in play already stay as they
    /// are.
    /// </summary>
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

    /// <summary>
    /// Adds a block to the ground, so that paths lead across it. Does nothing if it was already added, or is null. The block is
    /// removed together with the ground of the current level.
    /// </summary>
    public void requestAddTerrainBlock(TerrainBlock? block)
    {
        if (block is null || allBlocks.Contains(block)) return;
        add(block);
        if (oldBlocksList.Count > 0) oldBlocksList[^1].Add(block);
        else ZLog.error("数组越界，后面继续查清楚！");
        onChange();
    }

    /// <summary>
    /// Removes a block from the ground: no path leads across it any more, and swords fly through it. Also deactivate its object,
    /// or blockBelow still finds the block.
    /// </summary>
    public void requestRemoveTerrainBlock(TerrainBlock block)
    {
        if (!allBlocks.Contains(block)) return;
        remove(block);
        foreach (var blocks in oldBlocksList) blocks.Remove(block);
        onChange();
    }

    /// <summary>Adapts all paths to a block that has moved. Call this when the block has come to rest.</summary>
    public void requestMoveTerrainBlock(TerrainBlock block)
    {
        if (allBlocks.Contains(block)) onChange();
    }

    /// <summary>Activates an object, and adds all blocks on and below it to the ground.</summary>
    public void showGround(SceneObject ground)
    {
        ground.Active = true;
        foreach (var block in ground.GetAllInChildren<TerrainBlock>()) requestAddTerrainBlock(block);
    }

    /// <summary>Removes all blocks on and below an object from the ground, and deactivates the object.</summary>
    public void hideGround(SceneObject ground)
    {
        foreach (var block in ground.GetAllInChildren<TerrainBlock>()) requestRemoveTerrainBlock(block);
        ground.Active = false;
    }

    // ---- queries

    /// <summary>
    /// Returns the block whose surface is nearest below pos, or null if there is none within length units. point: where that
    /// surface is; pos itself if there is none.
    /// </summary>
    public static TerrainBlock? blockBelow(Vector2 pos, float length, out Vector2 point)
    {
        var hit = App.Current.Physics.RayCast(pos, -Vector2.UnitY, length, VTBLAYER);
        point = hit?.Point ?? pos;
        return hit?.Collider.Object.Get<TerrainBlock>();
    }

    /// <summary>Returns the block whose surface is nearest below pos, or null if there is none within 5 units.</summary>
    public TerrainBlock? getTerrainBlockBelow(Vector2 pos) => blockBelow(pos, LookDown, out _);

    /// <summary>Returns true if there is ground below pos, at most 5 units down.</summary>
    public bool CheckIsHasTerrainBlockInX(Vector2 pos) => App.Current.Physics.RayCast(pos, -Vector2.UnitY, LookDown, VTBLAYER) is not null;

    /// <summary>
    /// Returns the point on the ground below specifyPos, raised by 0.1 units. If there is no ground within 5 units, logs an error
    /// and returns specifyPos itself.
    /// </summary>
    public Vector2 GetTerrainPositionInXY(Vector2 specifyPos)
    {
        if (App.Current.Physics.RayCast(specifyPos, -Vector2.UnitY, LookDown, VTBLAYER) is { } hit) return hit.Point + Y_OFFSET;
        ZLog.ErrorFormat("Can not found the terrain point!  {0}", specifyPos);
        return specifyPos;
    }

    /// <summary>
    /// Adds to the list the blocks of ground in view at this x coordinate: at most three, the highest first. Doesn't clear the
    /// list before. Leaves out the ground on which the hero stands while she steps on or off a sword (see TreadStation).
    /// </summary>
    public void GetVTBInRangeX(float x, List<TerrainBlock> terrainBlocks)
    {
        if (CameraManager.instance?.mainCamera is not { } camera) return;
        var view = camera.View;
        int found = App.Current.Physics.RayCast(new(x, view.Y + view.Height), -Vector2.UnitY, view.Height, VTBLAYER, below);
        foreach (var hit in below.AsSpan(0, found))
            if (hit.Collider.Object is { Parent: not { Tag: "TreadYujian" } } created && created.Get<TerrainBlock>() is { hasInit: true } block
                && block.rightSurfacePointPos.X > block.leftSurfacePointPos.X) terrainBlocks.Add(block);
    }

    /// <summary>Returns the block whose surface has its middle nearest to pos, or null if there is no ground.</summary>
    public TerrainBlock? getNearestTerrainBlock(Vector2 pos) => allBlocks.MinBy(block => Vector2.DistanceSquared(block.centerSurfacePointPos, pos));

    /// <summary>
    /// Returns the part of the camera's view between two x coordinates of the world. Its width is 0 or negative if nothing there
    /// is in view.
    /// </summary>
    public static Rect calcuBoundary(float dataLeftBoundaryX, float dataRightBoundaryX)
    {
        var view = CameraManager.instance?.mainCamera?.View ?? default;
        float left = Math.Max(view.Min.X, dataLeftBoundaryX), right = Math.Min(view.Max.X, dataRightBoundaryX);
        return new(left, view.Y, right - left, view.Height);
    }

    /// <summary>
    /// Returns whether an actor can get from startPos to endPos. validityDist: maximum length of a jump. judgeHigh: maximum
    /// height of startPos and endPos above the ground. Both in world units.
    /// </summary>
    public bool hasWay(Vector2 startPos, Vector2 endPos, float validityDist, float judgeHigh) =>
        graphPathFind.hasWay(startPos + Vector2.UnitY, endPos + Vector2.UnitY, validityDist, judgeHigh + 1);

    /// <summary>
    /// Returns the parts of the shortest path, or null if there is none. validityDist: maximum length of a jump. judgeHigh:
    /// maximum height of startPos and endPos above the ground. Both in world units.
    /// </summary>
    public List<GraphPathFind.pathPoint>? terrainPathFind(Vector2 startPos, Vector2 endPos, float validityDist, float judgeHigh) =>
        graphPathFind.findShortestPath(startPos + Vector2.UnitY, endPos + Vector2.UnitY, validityDist, judgeHigh + 1);
}
