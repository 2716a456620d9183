namespace Vorlane;

/// <summary>
/// A test for developers: plays a visual effect with three phases (preparation, flight and hit). The key S plays the effect, and
/// buttons choose its level.
/// </summary>
public sealed class Test_skill : Trial
{
    const float Distance = 20, FlyTime = 3;

    [Authored] readonly Prefab<VFXActor>[] prepareObj = [], flyObj = [], hitObj = [];

    int level;

    /// <summary>Text that tells developers which key plays the effect. Shown while the trial runs.</summary>
    public override string StatusText => "S: play preparation, flight and hit";

    /// <summary>Draws a button for each level.</summary>
    public override void Buttons(ImmediateGui gui)
    {
        using (gui.Row())
            for (int i = 0; i < prepareObj.Length; i++)
                if (gui.Button(i == level ? $"[{i}]" : $"{i}")) level = i;
    }

    /// <summary>Plays the effect when S is pressed.</summary>
    protected override void Update()
    {
        if (pressed("S")) run();
    }

    void run()
    {
        int lv = level;
        RunningEffect prepared = new(prepareObj[lv], Object), fly = default, hit = default;
        ActionSequence.create().then(Wait.Seconds(1.5f)).then(() =>
        {
            fly = prepared.replaceBy(flyObj[lv]);
            fly.moveBy(new(Distance, 0), FlyTime);
        }).then(Wait.Seconds(FlyTime)).then(() => hit = fly.replaceBy(hitObj[lv])).then(Wait.Seconds(2)).then(() => hit.end()).run();
    }
}
