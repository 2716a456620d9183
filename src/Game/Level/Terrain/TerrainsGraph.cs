namespace Vorlane;

/// <summary>The graph for finding paths. Its points lie on the ground, and are connected by walks, jumps and drops.</summary>
public sealed class TerrainsGraph
{
    /// <summary>
    /// How two points are connected. ground: by a walk. space: by a jump or a drop. unassigned: not at all. Unreachable isn't
    /// used.
    /// </summary>
    public enum pathType { ground, space, unassigned, Unreachable }

    /// <summary>The connection between two points of the graph. value: its length in world units.</summary>
    public readonly record struct pathInfo(pathType pType, float value)
    {
        /// <summary>True if the two points are connected.</summary>
        public bool isWay => pType is pathType.ground or pathType.space;
    }

    // The point on the ground below a position, and the block that the point lies on.
    readonly record struct downPointInfo(int pointIndex, TerrainBlock terrain);

    /// <summary>Largest number of points in the graph. Further points are left out, and an error is logged. No path leads to them.</summary>
    public const int pointMaxNum = 50;

    // Longest jump or drop, in world units.
    const float maxPassDist = 20;

    // The search for ground below the end of a block begins this far below that end.
    const float belowEnd = .5f;

    // Ground counts as level if its height differs by less than this.
    const float evenness = .1f;

    readonly pathInfo[,] pathWeight = new pathInfo[pointMaxNum, pointMaxNum];
    readonly Vector2?[] points = new Vector2?[pointMaxNum];
    readonly Dictionary<TerrainBlock, List<int>> terrainPoints = [];
    readonly List<TerrainBlock> terrainBlocks = [];
    downPointInfo? startPointInfo, endPointInfo;
    int lastPointIndex;

    /// <summary>The connection between two points, given by their indices in any order. If the points aren't connected, its isWay is false.</summary>
    public pathInfo this[int from, int to] => pathWeight[from, to];

    /// <summary>Returns the position of a point in the world. Throws if there is no point with this index.</summary>
    public Vector2 getPointPos(int pointIndex) => points[pointIndex]!.Value;

    /// <summary>Number of points in the graph, at most pointMaxNum.</summary>
    public int pointNum => points.Count(static point => point is not null);

    /// <summary>
    /// Returns the index of the point at which the current search starts (true) or ends (false). -1 if that point has no ground
    /// below it.
    /// </summary>
    public int getStartEndIndex(bool isStart) => (isStart ? startPointInfo : endPointInfo)?.pointIndex ?? -1;

    /// <summary>Removes all points and connections.</summary>
    public void clear()
    {
        for (int i = 0; i < pointMaxNum; i++)
            for (int j = 0; j < pointMaxNum; j++) pathWeight[i, j] = new(pathType.unassigned, 0);
        Array.Clear(points);
        terrainPoints.Clear();
        terrainBlocks.Clear();
        (startPointInfo, endPointInfo, lastPointIndex) = (null, null, 0);
    }

    /// <summary>Builds a new graph from these blocks. Leaves out blocks whose canWalk is false.</summary>
    public void createGraphWithTerrains(IEnumerable<TerrainBlock> blocks)
    {
        clear();
        terrainBlocks.AddRange(blocks.Where(static block => block.canWalk));
        foreach (var block in terrainBlocks) addEnds(block);
        foreach (var block in terrainBlocks) addDrops(block);
        for (int i = 0; i < terrainBlocks.Count; i++)
            for (int j = i + 1; j < terrainBlocks.Count; j++) addJumps(terrainBlocks[i], terrainBlocks[j]);
    }

    // The first two points of a block are its left and its right end.
    void addEnds(TerrainBlock block)
    {
        int left = addPoint(block.leftSurfacePointPos), right = addPoint(block.rightSurfacePointPos);
        terrainPoints[block] = [left, right];
        setPath(left, right, pathType.ground, block.length);
    }

    // Connects the ends of the block with the ground below them.
    void addDrops(TerrainBlock block)
    {
        for (int side = 0; side < 2; side++)
        {
            int end = terrainPoints[block][side];
            if (end < 0) continue;
            var from = getPointPos(end) - new Vector2(0, belowEnd);
            if (findPointDown(from, maxPassDist) is { pointIndex: >= 0 } below)
                setPath(end, below.pointIndex, pathType.space, Vector2.Distance(from, getPointPos(below.pointIndex)));
        }
    }

    // Only a right end and a left end can face each other.
    void addJumps(TerrainBlock a, TerrainBlock b)
    {
        tryConnectEndPoint(terrainPoints[a][1], terrainPoints[b][0]);
        tryConnectEndPoint(terrainPoints[b][1], terrainPoints[a][0]);
    }

    void tryConnectEndPoint(int rightEnd, int leftEnd)
    {
        if (rightEnd < 0 || leftEnd < 0 || pathWeight[rightEnd, leftEnd].isWay) return;
        Vector2 from = getPointPos(rightEnd), to = getPointPos(leftEnd);
        float distance = Vector2.Distance(from, to);
        if (!judgeDireEnable(from, false, to, true) || distance >= maxPassDist) return;
        setPath(rightEnd, leftEnd, isLevelGround(from, to, distance) ? pathType.ground : pathType.space, distance);
    }

    // Returns whether the gap is filled by other blocks of the same height, so that actors walk across it.
    static bool isLevelGround(Vector2 from, Vector2 to, float distance)
    {
        int parts = Math.Max(2, (int)distance);
        for (int i = 1; i < parts; i++)
            if (TerrainBlockManager.blockBelow(Vector2.Lerp(from, to, (float)i / parts) + new Vector2(0, evenness), 2 * evenness, out _) is null)
                return false;
        return true;
    }

    /// <summary>
    /// Returns true if there is a gap between two ends of blocks: one point is the right end of its block, and the other, farther
    /// to the right, is the left end of another block. The points can be passed in any order. isLeft1, isLeft2: whether the point
    /// is a left end.
    /// </summary>
    public static bool judgeDireEnable(Vector2 pointPos1, bool isLeft1, Vector2 pointPos2, bool isLeft2) =>
        isLeft1 != isLeft2 && (isLeft1 ? pointPos1.X > pointPos2.X : pointPos2.X > pointPos1.X);

    downPointInfo? findPointDown(Vector2 startPoint, float judgeHigh)
    {
        if (TerrainBlockManager.blockBelow(startPoint, judgeHigh, out var point) is not { } block
            || !terrainPoints.TryGetValue(block, out var onBlock)) return null;
        int index = addPoint(point);
        foreach (int other in onBlock) setPath(index, other, pathType.ground, other < 0 ? 0 : Vector2.Distance(point, getPointPos(other)));
        onBlock.Add(index);
        return new(index, block);
    }

    // Each connection counts as slightly longer than it is. So of two equally long paths, the one with fewer parts is chosen.
    void setPath(int point1, int point2, pathType sourType, float value)
    {
        if (point1 >= 0 && point2 >= 0) pathWeight[point1, point2] = pathWeight[point2, point1] = new(sourType, value + .01f);
    }

    // Returns the index of the new point, or -1 if all are in use. A point with the index -1 is never connected.
    int addPoint(Vector2 pos)
    {
        for (int i = 0; i < pointMaxNum; i++)
        {
            int index = (lastPointIndex + i) % pointMaxNum;
            if (points[index] is not null) continue;
            points[index] = pos;
            return lastPointIndex = index;
        }
        App.Current.Journal.Error("getPointIndex 点的数量超过最大值！");
        return -1;
    }

    // ---- start and end of a search

    /// <summary>
    /// Adds the start and the end of a search to the graph, in place of those of the last search. judgeHigh: maximum height of
    /// startPos and endPos above the ground, in world units. Returns false if there is no ground that close below one of them.
    /// </summary>
    public bool addStartEndInGraph(Vector2 startPos, Vector2 endPos, float judgeHigh)
    {
        removePoint(ref startPointInfo);
        removePoint(ref endPointInfo);
        startPointInfo = findPointDown(startPos, judgeHigh);
        endPointInfo = findPointDown(endPos, judgeHigh);
        if (getStartEndIndex(true) >= 0 && getStartEndIndex(false) >= 0) return true;
        string missing = getStartEndIndex(true) < 0 ? "添加路径起点失败，检查起点是否在地板上" : "添加路径终点失败，检查起点是否在地板上";
        NuvaCrash.LogInfo(NuvaCrashLevel.FizzetLogLevelInfo, "TerrainsGraph", missing);
        return false;
    }

    void removePoint(ref downPointInfo? info)
    {
        if (info is { } known)
        {
            var onBlock = terrainPoints[known.terrain];
            onBlock.Remove(known.pointIndex);
            if (known.pointIndex >= 0)
            {
                foreach (int other in onBlock)
                    if (other >= 0) pathWeight[known.pointIndex, other] = pathWeight[other, known.pointIndex] = new(pathType.unassigned, 0);
                points[known.pointIndex] = null;
            }
        }
        info = null;
    }
}
