namespace Vorlane;

/// <summary>Shows the order in which a gravity field hands out its <see cref="OrbitPoints"/>.</summary>
public sealed class testBlackHoleSword : Trial
{
    const float Radius = 7;

    [Authored] readonly Sprite mark = null!;

    readonly OrbitPoints places = new();
    readonly Sprite[] marks = new Sprite[OrbitPoints.SECTOR_NUM];
    int latest;

    public override string StatusText => $"A new sword gets the place that is farthest\nfrom the others. The latest: {latest}";

    public override void Buttons(ImmediateGui gui)
    {
        if (gui.Button("one more")) take();
    }

    protected override void Start()
    {
        for (int i = 0; i < marks.Length; i++)
        {
            var made = mark.Object.Copy();
            made.LocalPosition = new(MathUtil.rotateByAngle(new(0, Radius), i * 360f / marks.Length), 0);
            Object.Add(made);
            marks[i] = made.Get<Sprite>()!;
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
