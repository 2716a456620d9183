namespace Vorlane;

/// What is shown: nothing, what one shape of screen shows, or all that any of them can show, which has to be painted.
public enum DrawPolicy { none, currentArea, biggestArea }

public enum ScreenType { iphone6, iphoneX, ipad }

/// A picture of the camera's way through a level: a box for each place to which the script still leads the hero, with what is seen from there.
/// F4 chooses the shape of the screen, F3 pressed twice shows the boxes.
public sealed class DrawBoxTrail : Component, IGizmos
{
    static readonly float[] ratios = [16 / 9f, 19.5f / 9, 4 / 3f]; // as the screen types come

    /// Those of neighbours differ.
    static readonly Color[] colorset = [new(.95f, .75f, .1f), new(.15f, .35f, .85f)];

    /// What a level wants to be seen.
    [Authored(Main = true)] readonly rangeShowNode[] ranges = [];

    readonly List<BoxDrawData> allLevelArea = [];
    DrawPolicy drawPolicy;
    ScreenType curSreenType;

    /// In the level that runs now: "none", a type of screen or "biggestArea".
    public static void Show(string what)
    {
        if (GamePlay.instance?.levelManager.CurrentLevelData is not { } levelRoot) return;
        var trail = levelRoot.Get<DrawBoxTrail>() ?? levelRoot.Object.Add<DrawBoxTrail>();
        trail.drawPolicy = Enum.TryParse(what, out trail.curSreenType) ? DrawPolicy.currentArea : Enum.Parse<DrawPolicy>(what);
        trail.Measure(AllBoxData.Of(levelRoot.taskData));
    }

    void Measure(List<BoxData> boxes)
    {
        allLevelArea.Clear();
        if (drawPolicy == DrawPolicy.none || CameraManager.instance is not { } cameras || GamePlay.instance?.hero is not { } hero) return;
        var raised = hero.getCameraFollow().Place - hero.getFootPos(); // the camera looks at her breast
        foreach (var box in boxes)
        {
            var (followed, framed) = (box.getHeroPos() + raised, new Vector2(box.getCameraPosX(), box.getCameraPosY()));
            var area = cameras.getViewArea(followed, framed, ratios[(int)curSreenType]);
            if (drawPolicy == DrawPolicy.biggestArea)
                foreach (float ratio in ratios) area = area.With(cameras.getViewArea(followed, framed, ratio));
            allLevelArea.Add(new(colorset[allLevelArea.Count % colorset.Length], area, box.getHeroPos()));
        }
    }

    public void DrawGizmos()
    {
        foreach (var range in ranges) range.DrawGizmos();
        foreach (var (color, area, hero) in allLevelArea)
        {
            ZGizmos.DrawBox(area, color);
            ZGizmos.DrawSphere(hero, .4f, color);
        }
        for (int i = 1; i < allLevelArea.Count; i++) ZGizmos.DrawArrow(allLevelArea[i - 1].Hero, allLevelArea[i].Hero, allLevelArea[i].Color);
    }

    readonly record struct BoxDrawData(Color Color, Area Area, Vector2 Hero);
}

/// A place to which the hero is led, and the step that framed her last before.
public sealed record BoxData(SceneObject heroPosTask, CameraChangeTask? cameraPosTask)
{
    public Vector2 getHeroPos() => heroPosTask.Place;

    /// Without such a step the camera stays as it is.
    public float getCameraPosX() => cameraPosTask?.cameraPosX ?? CameraManager.instance!.getCameraFollowPos().X;
    public float getCameraPosY() => cameraPosTask?.cameraPosY ?? CameraManager.instance!.getCameraFollowPos().Y;
}

/// All places of a script to which the hero is still led.
public static class AllBoxData
{
    public static List<BoxData> Of(LevelTaskData script)
    {
        var allBoxData = new List<BoxData>();
        CameraChangeTask? framing = null;
        foreach (var task in script.getData())
        {
            framing = task as CameraChangeTask ?? framing;
            if (task is WalkingTask walk) allBoxData.Add(new(walk.Destination, framing));
        }
        return allBoxData;
    }
}

/// While somebody is on a stretch of the way, these have to be in the picture: arrows lead to them, red ones to those that aren't.
public sealed class rangeShowNode
{
    static readonly Color seen = Color.Parse("jade")!.Value, unseen = Color.Parse("cinnabar")!.Value;

    public SceneObject beganPos = null!, endPos = null!, checkDest = null!;
    public Drawable[] nodes = [];

    public void DrawGizmos()
    {
        var (from, to, place) = (beganPos.Place, endPos.Place, checkDest.Place);
        ZGizmos.DrawLine(from, to, seen);
        if (place.X < from.X || place.X > to.X || App.Current.Stage.MainCamera is not { } camera) return;
        foreach (var node in nodes)
            if (node.Exists()) ZGizmos.DrawArrow(place, node.Object.Place, Utils.IsVisibleFromCamera(node, camera) ? seen : unseen, 1);
    }
}
