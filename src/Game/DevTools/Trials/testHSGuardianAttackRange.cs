namespace Vorlane;

/// <summary>
/// Shows the areas that the heavy sword guardian, a boss, hits with each arm. The hero can stand there and be given full health
/// again.
/// </summary>
public sealed class testHSGuardianAttackRange : Trial
{
    [Authored] readonly SceneObject[] rightSkillArea = [];
    [Authored] readonly SceneObject leftSkillArea = null!;

    static Hero hero => GamePlay.instance!.hero!;

    /// <summary>Says what the buttons do.</summary>
    public override string StatusText => "Show the area that each arm hits";

    /// <summary>Draws the buttons that show and hide the areas, and the one that respawns the hero.</summary>
    public override void Buttons(ImmediateGui gui)
    {
        if (gui.Button("left arm", 180)) leftSkillArea.Active = !leftSkillArea.Active;
        if (gui.Button("right arm", 180))
            foreach (var area in rightSkillArea) area.Active = !area.Active;
        if (gui.Button("revive the hero", 180)) respawnHero();
    }

    /// <summary>Hides all areas.</summary>
    protected override void Start()
    {
        leftSkillArea.Active = false;
        foreach (var area in rightSkillArea) area.Active = false;
    }

    /// <summary>Respawns the hero where she is, with full health, even after her death.</summary>
    public void respawnHero() => hero.setRespawn(hero.Object.Position);
}
