namespace Vorlane;

/// <summary>Finds a path over the terrain blocks among this object's children, and moves an object along it. Needs no level.</summary>
public sealed class Test : Trial
{
    [Authored] readonly PureMoveAbility _PureMoveAbility = null!;
    [Authored] readonly SceneObject start = null!, end = null!;

    /// <summary>The maximum length of a step.</summary>
    [Authored] readonly float moveDist = 1;

    const float Reach = 10, Speed = 6;

    List<GraphPathFind.pathPoint>? pathPointList;

    /// <summary>The number of points of the path, or that there is none.</summary>
    public override string StatusText => pathPointList is null ? "There is no path" : $"A path with {pathPointList.Count} points";

    /// <summary>Draws the button that starts the walk.</summary>
    public override void Buttons(ImmediateGui gui)
    {
        if (gui.Button("walk")) step();
    }

    /// <summary>Finds the path from start to end.</summary>
    protected override void Start()
    {
        var graph = new TerrainsGraph();
        graph.createGraphWithTerrains(Object.GetAllInChildren<TerrainBlock>());
        pathPointList = new GraphPathFind(graph).findShortestPath(start.Position2D, end.Position2D, Reach, Reach);
    }

    /// <summary>Despite its name, moves the object along the whole path, from the beginning. Does nothing if there is no path.</summary>
    public void step()
    {
        _PureMoveAbility.stop();
        if (_PureMoveAbility.setStepPathParam(pathPointList, new(moveDist, Speed, PureMoveAbility.stepMeasure.speed))) _PureMoveAbility.stepTotal("");
    }
}
