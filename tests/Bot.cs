namespace Vorlane.Tests;

/// Plays like a person: strokes over swords that lie about, on to an enemy or what can be hit of a mechanism, and lets go there.
/// Whoever is about to strike comes first.
public sealed class Bot(App app, uint seed)
{
    /// Between one stroke and the next.
    const int PauseFrames = 20;

    /// A finger between two that are so close aims at both.
    const float Both = 12;

    /// With so few swords about it pays to wait before they fly.
    const int Few = 2;

    readonly Dice dice = new(seed);
    Hand? hand;
    Camera? eye;
    int pause;

    /// Before each frame of the game.
    public void Frame()
    {
        if (CameraManager.instance?.mainCamera is not { } camera || GamePlay.instance?.isInPlayState() != true) return;
        if (UIPanelManager.Instance.PanelStack.First?.Value is UI_GameFailPanel or UI_CommonTips)
        {
            Answer(UIPanelManager.Instance.PanelStack.First.Value);
            return;
        }
        if (app.Scenes.Find<DialogueUI>() is { IsShowing: true } words)
        {
            Click(words.Object.GetBelow<Button>()!);
            return;
        }
        if (camera != eye) (eye, hand) = (camera, new Hand(app, camera));
        hand!.Frame();
        if (hand.IsBusy || --pause > 0) return;
        pause = PauseFrames + dice.Range(0, 20);
        if (FindTarget() is { } target) Stroke(target);
    }

    /// Yes to every question. Fallen, it tries again, but if it came here weak it goes back to rest first.
    void Answer(UI_Panel panel)
    {
        bool isWeak = panel is UI_GameFailPanel && GameManager.Instance.HeroHealthCache <= 100;
        var buttons = panel.Object.GetAllBelow<Button>();
        Click(buttons.Find(button => button.Object.Name == (isWeak ? "Back" : "Again")) ?? buttons[0]);
    }

    /// A press in one frame, a release in the next.
    void Click(Button button)
    {
        bool isDown = app.Input.Touching.Count > 0;
        var place = CameraManager.instance!.uiCamera!.WorldToViewport(button.Object.Position);
        if (button.IsInteractable || isDown) app.Input.Add(new(isDown ? InputKind.Release : InputKind.Press, place));
    }

    /// Enemies first, two at once if they are close; now and then, or when there are none, a part of a mechanism, which has to lie under the finger.
    Vector2? FindTarget()
    {
        var game = GamePlay.instance!;
        var enemies = InView(game.enemyManager.getEnemySet().Where(enemy => enemy.canBeAimingAt));
        var parts = InView(game.gearManager.getGearSet().Where(gear => gear.canBeAimingAt)
            .SelectMany(gear => gear.getWeaknessPoint() ?? []).Where(part => part.Exists() && part.canBeAimingAt && part.Object.ActiveInHierarchy));
        if (parts.Length > 0 && (enemies.Length == 0 || dice.Chance(.2f))) return dice.Pick(parts);
        if (enemies.Length == 0) return null;
        var first = dice.Pick(enemies);
        var second = enemies.FirstOrDefault(other => other != first && Vector2.Distance(first, other) < Both, first);
        return (first + second) / 2;
    }

    Vector2[] InView(IEnumerable<BaseActor> actors) => [.. actors.Select(PlaceOf).Where(eye!.View.Contains)];

    static bool IsThreat(BaseActor enemy) => enemy.canBeAimingAt && enemy.Object.GetBelow<StatusBar>() is not null;

    static Vector2 PlaceOf(BaseActor actor) => actor.getAimPos() is var place ? new(place.X, place.Y) : default;

    void Stroke(Vector2 target)
    {
        var seen = eye!.View;
        var swords = GamePlay.instance!.swordManager.getSwordsSet().Cast<Sword>()
            .Where(sword => sword.CurHolder == Sword.Holder.None && seen.Contains(sword.Object.Place))
            .Select(sword => sword.Object.Place).OrderByDescending(place => Vector2.Distance(place, target)).ToArray();
        if (swords.Length == 0) return;
        int first = dice.Range(0, swords.Length);
        var way = swords[first..Math.Min(swords.Length, first + dice.Range(2, 5))];
        float rest = swords.Length > Few ? dice.Range(.4f, .8f) : dice.Range(2.2f, 4.5f); // meanwhile one becomes two
        hand!.Draw(speed: dice.Range(18f, 34), rest, [way[0] - new Vector2(0, 1), .. way, target]);
    }
}
