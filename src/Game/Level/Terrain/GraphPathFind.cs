namespace Vorlane;

/// <summary>Finds the shortest path across the ground for an actor who can jump only so far.</summary>
public sealed class GraphPathFind(TerrainsGraph graph)
{
    /// <summary>
    /// A straight part of a path: a walk or a jump, from startPoint to endPoint. fixPathDist: how far a jump may exceed the usual
    /// maximum, in world units.
    /// </summary>
    public record struct pathPoint(TerrainsGraph.pathType pathtype, Vector2 startPoint, Vector2 endPoint, float fixPathDist = 0)
    {
        /// <summary>Returns the length of this part in world units.</summary>
        public readonly float dist() => Vector2.Distance(startPoint, endPoint);
    }

    readonly float[] distance = new float[TerrainsGraph.pointMaxNum];
    readonly int[] before = new int[TerrainsGraph.pointMaxNum];
    readonly bool[] visited = new bool[TerrainsGraph.pointMaxNum];

    /// <summary>
    /// Returns whether an actor can get from startPos to endPos. validitySpaceDist: maximum length of a jump. judgeHigh: maximum
    /// height of startPos and endPos above the ground. Both in world units.
    /// </summary>
    public bool hasWay(Vector2 startPos, Vector2 endPos, float validitySpaceDist, float judgeHigh)
    {
        if (!graph.addStartEndInGraph(startPos, endPos, judgeHigh)) return false;
        search(graph.getStartEndIndex(true), validitySpaceDist);
        return before[graph.getStartEndIndex(false)] >= 0;
    }

    /// <summary>
    /// Returns the parts of the shortest path, or null if there is none. validitySpaceDist: maximum length of a jump. judgeHigh:
    /// maximum height of startPos and endPos above the ground. Both in world units.
    /// </summary>
    public List<pathPoint>? findShortestPath(Vector2 startPos, Vector2 endPos, float validitySpaceDist, float judgeHigh)
    {
        if (hasWay(startPos, endPos, validitySpaceDist, judgeHigh)) return pathTo(graph.getStartEndIndex(false), graph.getStartEndIndex(true));
        if (graph.getStartEndIndex(true) >= 0 && graph.getStartEndIndex(false) >= 0)
            App.Current.Journal.Error("寻路失败，请检查是否可达！ JumpLevel:" + GameManager.Instance.CurJumpLevel);
        return null;
    }

    // Dijkstra's algorithm: finds the shortest way from one point to all others.
    void search(int start, float validitySpaceDist)
    {
        Array.Fill(distance, float.MaxValue);
        Array.Fill(before, -1);
        Array.Clear(visited);
        distance[start] = 0;
        for (int current = start; current >= 0; current = nearestOpen())
        {
            visited[current] = true;
            for (int next = 0; next < visited.Length; next++)
            {
                var edge = graph[current, next];
                bool usable = edge.pType == TerrainsGraph.pathType.ground || (edge.isWay && edge.value <= validitySpaceDist);
                if (visited[next] || !usable || distance[next] <= distance[current] + edge.value) continue;
                (distance[next], before[next]) = (distance[current] + edge.value, current);
            }
        }
    }

    int nearestOpen()
    {
        int nearest = -1;
        for (int i = 0; i < visited.Length; i++)
            if (!visited[i] && distance[i] < (nearest < 0 ? float.MaxValue : distance[nearest])) nearest = i;
        return nearest;
    }

    List<pathPoint> pathTo(int end, int start)
    {
        List<pathPoint> path = [];
        for (int current = end; current != start; current = before[current])
            path.Add(new(graph[before[current], current].pType, graph.getPointPos(before[current]), graph.getPointPos(current)));
        path.Reverse();
        return path;
    }
}
