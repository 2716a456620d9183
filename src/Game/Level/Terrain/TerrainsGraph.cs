namespace Vorlane;

/// The ways over the ground in play: points on its surfaces, joined by walks along them and by jumps and drops between them.
public sealed class TerrainsGraph
{
    public enum pathType { ground, space, unassigned, Unreachable }

    public readonly record struct pathInfo(pathType pType, float value)
    {
        public bool isWay => pType is pathType.ground or pathType.space;
    }

    /// A point on the ground below something, and the block it lies on.
    readonly record struct downPointInfo(int pointIndex, TerrainBlock terrain);

    public const int pointMaxNum = 50;
    const float maxPassDist = 20;

    /// How far below the end of a block drops are measured from.
    const float belowEnd = .5f;

    /// How much higher or lower ground may lie that still counts as level.
    const float evenness = .1f;

    readonly pathInfo[,] pathWeight = new pathInfo[pointMaxNum, pointMaxNum];
    readonly Vector2?[] points = new Vector2?[pointMaxNum];
    readonly Dictionary<TerrainBlock, List<int>> terrainPoints = [];
    readonly List<TerrainBlock> terrainBlocks = [];
    downPointInfo? startPointInfo, endPointInfo;
    int setFindIndex;

    public pathInfo this[int from, int to] => pathWeight[from, to];
    public Vector2 getPointPos(int pointIndex) => points[pointIndex]!.Value;
    public int pointNum => points.Count(static point => point is not null);
    public int getStartEndIndex(bool isStart) => (isStart ? startPointInfo : endPointInfo)?.pointIndex ?? -1;

    public void clear()
    {
        for (int i = 0; i < pointMaxNum; i++)
            for (int j = 0; j < pointMaxNum; j++) pathWeight[i, j] = new(pathType.unassigned, 0);
        Array.Clear(points);
        terrainPoints.Clear();
        terrainBlocks.Clear();
        (startPointInfo, endPointInfo, setFindIndex) = (null, null, 0);
    }

    public void createGraphWithTerrains(IEnumerable<TerrainBlock> blocks)
    {
        clear();
        terrainBlocks.AddRange(blocks.Where(static block => block.canWalk));
        foreach (var block in terrainBlocks) addEnds(block);
        foreach (var block in terrainBlocks) addDrops(block);
        for (int i = 0; i < terrainBlocks.Count; i++)
            for (int j = i + 1; j < terrainBlocks.Count; j++) addJumps(terrainBlocks[i], terrainBlocks[j]);
    }

    /// A block's first two points are its left and its right end.
    void addEnds(TerrainBlock block)
    {
        int left = addPoint(block.leftSurfacePointPos), right = addPoint(block.rightSurfacePointPos);
        terrainPoints[block] = [left, right];
        setPath(left, right, pathType.ground, block.length);
    }

    /// An end that hangs over other ground leads down to it.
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

    /// Only a left and a right end can face each other.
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

    /// Between two ends may lie other blocks as high as they are: nobody jumps there.
    static bool isLevelGround(Vector2 from, Vector2 to, float distance)
    {
        int parts = Math.Max(2, (int)distance);
        for (int i = 1; i < parts; i++)
            if (TerrainBlockManager.blockBelow(Vector2.Lerp(from, to, (float)i / parts) + new Vector2(0, evenness), 2 * evenness, out _) is null)
                return false;
        return true;
    }

    /// Whether two ends of blocks face each other across a gap.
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

    /// A little is added to each way, so that of two equal ones that with fewer parts is the shorter.
    void setPath(int point1, int point2, pathType sourType, float value)
    {
        if (point1 >= 0 && point2 >= 0) pathWeight[point1, point2] = pathWeight[point2, point1] = new(sourType, value + .01f);
    }

    /// The next free number; -1 when all are taken, and such a point takes no part.
    int addPoint(Vector2 pos)
    {
        for (int i = 0; i < pointMaxNum; i++)
        {
            int index = (setFindIndex + i) % pointMaxNum;
            if (points[index] is not null) continue;
            points[index] = pos;
            return setFindIndex = index;
        }
        App.Current.Journal.Error("getPointIndex 点的数量超过最大值！");
        return -1;
    }

    // ---- the two points of a search

    /// Both must have walkable ground below them.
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
