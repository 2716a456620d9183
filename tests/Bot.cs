namespace Vorlane.Tests;

/// Plays like a person: strokes over swords that lie about, on to an enemy or a switch, and lets go there.
public sealed class Bot(App app, uint seed)
{
    /// Between one stroke and the next.
    const int PauseFrames = 20;

    readonly Dice dice = new(seed);
    Hand? hand;
    Camera? eye;
    int pause;

    /// Before each frame of the game.
    public void Frame()
    {
        if (CameraManager.instance?.mainCamera is not { } camera || GamePlay.instance?.isInPlayState() != true) return;
        if (camera != eye) (eye, hand) = (camera, new Hand(app, camera));
        hand!.Frame();
        if (hand.IsBusy || --pause > 0) return;
        pause = PauseFrames + dice.Range(0, 20);
        if (FindTarget() is { } target) Stroke(target);
    }

    Vector2? FindTarget()
    {
        var seen = eye!.View;
        var game = GamePlay.instance!;
        List<BaseActor> targets = [.. game.enemyManager.getEnemySet()];
        app.Scenes.FindAll<TriggerGear>(switches);
        targets.AddRange(switches);
        switches.Clear();
        var open = targets.FindAll(target => target.canBeAimingAt && seen.Contains(PlaceOf(target)));
        return open.Count == 0 ? null : PlaceOf(dice.Pick(open));
    }

    readonly List<TriggerGear> switches = [];

    static Vector2 PlaceOf(BaseActor actor) => actor.getAimPos() is var place ? new(place.X, place.Y) : default;

    void Stroke(Vector2 target)
    {
        var seen = eye!.View;
        var swords = GamePlay.instance!.swordManager.getSwordsSet().Cast<Sword>()
            .Where(sword => sword.CurHolder == Sword.Holder.None && seen.Contains(sword.Object.Place))
            .Select(sword => sword.Object.Place).OrderByDescending(place => Vector2.Distance(place, target)).ToArray();
        if (swords.Length == 0) return;
        var way = swords[^Math.Min(swords.Length, dice.Range(2, 5))..];
        hand!.Draw(speed: dice.Range(18f, 34), restSeconds: dice.Range(.4f, .8f), [way[0] - new Vector2(0, 1), .. way, target]);
    }
}
