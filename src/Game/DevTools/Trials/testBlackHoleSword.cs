namespace Vorlane;

/// <summary>Shows in which order a gravity field (a whirl that catches swords) gives swords their positions on its orbit.</summary>
public sealed class testBlackHoleSword : Trial
{
    const float Radius = 7;

    [Authored] readonly Sprite mark = null!;

    readonly OrbitPoints places = new();
    readonly Sprite[] marks = new Sprite[OrbitPoints.SECTOR_NUM];
    int latest;

    /// <summary>Explains the order, and names the position that was given out last.</summary>
    public override string StatusText => $"A new sword gets the position farthest from\nthe others. The latest position: {latest}";

    /// <summary>Draws the button that gives out another position.</summary>
    public override void Buttons(ImmediateGui gui)
    {
        if (gui.Button("add a sword")) take();
    }

    /// <summary>Creates a mark for each position on the orbit, and gives out the first five.</summary>
    protected override void Start()
    {
        for (int i = 0; i < marks.Length; i++)
        {
            var created = mark.Object.Copy();
            created.LocalPosition = new(MathUtil.rotateByAngle(new(0, Radius), i * 360f / marks.Length), 0);
            Object.Add(created);
            marks[i] = created.Get<Sprite>()!;
        }
        mark.Enabled = false;
        for (int i = 0; i < 5; i++) take();
    }

    void take()
    {
        latest = places.TakeSector();
        for (int i = 0; i < marks.Length; i++) marks[i].Tint = Color.Ink.WithAlpha(places.isTaken(i) ? 1 : .2f);
    }
}
