namespace Vorlane;

/// <summary>
/// Which boxes developers see in a level, around what the camera will show to players. none: no boxes. currentArea: the view
/// while the hero walks, on a screen of the chosen ScreenType. biggestArea: the largest possible view, on any screen and also in
/// fights.
/// </summary>
public enum DrawPolicy { none, currentArea, biggestArea }

/// <summary>Types of screens by their proportions: iphone6 is 16:9, iphoneX 19.5:9 and ipad 4:3.</summary>
public enum ScreenType { iphone6, iphoneX, ipad }

/// <summary>
/// Shows developers what players will see in a level: draws a box around the camera's view at each position to which the script
/// will move the hero. The developer panel (F4) switches the boxes on and chooses the type of screen.
/// </summary>
public sealed class DrawBoxTrail : Component, IGizmos
{
    static readonly float[] ratios = [16 / 9f, 19.5f / 9, 4 / 3f]; // in the order of ScreenType

    // Neighbouring boxes alternate between these.
    static readonly Color[] colorset = [new(.95f, .75f, .1f), new(.15f, .35f, .85f)];

    /// <summary>Objects that must be visible on certain parts of the way.</summary>
    [Authored(Main = true)] readonly rangeShowNode[] ranges = [];

    readonly List<BoxDrawData> allLevelArea = [];
    DrawPolicy drawPolicy;
    ScreenType curScreenType;

    /// <summary>
    /// Draws boxes around what players will see in the running level, or removes them. boxes: "none" (no boxes), "biggestArea"
    /// (the largest view on any screen), or the name of a ScreenType (the view on such a screen). The boxes are only visible
    /// while gizmos are shown (press F3 twice).
    /// </summary>
    public static void Show(string boxes)
    {
        if (GamePlay.instance is not { levelManager.CurrentLevelData: { } levelRoot }) return;
        var trail = levelRoot.Get<DrawBoxTrail>() ?? levelRoot.Object.Add<DrawBoxTrail>();
        trail.drawPolicy = Enum.TryParse(boxes, out trail.curScreenType) ? DrawPolicy.currentArea : Enum.Parse<DrawPolicy>(boxes);
        trail.Measure(AllBoxData.FromScript(levelRoot.taskData));
    }

    void Measure(List<BoxData> boxes)
    {
        allLevelArea.Clear();
        if (drawPolicy == DrawPolicy.none || CameraManager.instance is not { } cameras || GamePlay.instance?.hero is not { } hero) return;
        var raised = hero.getCameraFollow().Position2D - hero.getFootPos(); // the camera follows her chest
        foreach (var box in boxes)
        {
            var (followed, framed) = (box.getHeroPos() + raised, new Vector2(box.getCameraPosX(), box.getCameraPosY()));
            var area = cameras.getViewArea(followed, framed, ratios[(int)curScreenType], isCalm: drawPolicy == DrawPolicy.currentArea);
            if (drawPolicy == DrawPolicy.biggestArea)
                foreach (float ratio in ratios) area = area.Union(cameras.getViewArea(followed, framed, ratio, isCalm: false));
            allLevelArea.Add(new(colorset[allLevelArea.Count % colorset.Length], area, box.getHeroPos()));
        }
    }

    /// <summary>Draws the boxes, the hero's way between them, and arrows to objects that must be visible.</summary>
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

    readonly record struct BoxDrawData(Color Color, Rect Area, Vector2 Hero);
}
