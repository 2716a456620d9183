using Vorlane.SwordMaster;

namespace Vorlane;

#pragma warning disable CS8981 // content refers to the class by this name

/// <summary>Runs the skills of the sword master, a boss, one at a time, instead of his usual patterns. Shows how long each takes.</summary>
public sealed class testskill : Trial
{
    [Authored(Main = true)] readonly Prefab<SwordMaster.SwordMaster> master = null!;

    SkillName skillName = SkillName.lightSword;
    SwordMaster.SwordMaster? owner;
    BossSkill? skill;
    string length = "";
    double begin, motion;

    /// <summary>The key, the chosen skill, and how long the last one took.</summary>
    public override string StatusText => $"R: prepare and use {skillName}\n{length}";

    /// <summary>Draws a button for each skill.</summary>
    public override void Buttons(ImmediateGui gui)
    {
        foreach (var name in Enum.GetValues<SkillName>())
            if (name != SkillName.none && gui.Button($"{name}", 300)) skillName = name;
    }

    /// <summary>Spawns the boss.</summary>
    protected override void OnEnabled()
    {
        owner = master.Spawn(Object);
        foreach (var state in owner.Object.GetAllInChildren<CustomStateMachineBehaviour>()) state.StateExitAction = () => motion = Time.Now - begin;
        GamePlay.instance!.enemyManager.addInactiveEnemy(owner);
    }

    /// <summary>Removes the boss, unless the whole scene ends.</summary>
    protected override void OnDisabled()
    {
        if (!Object.Active) owner?.dispose();
    }

    // Shows how long the skill took, for tuning it to the beat.
    void tellLength(BossSkill done) =>
        length = $"{done.skillName}: {Time.Now - begin:0.0} s, main part {done.getAttackTime():0.0}, animation {motion:0.0}";

    /// <summary>Runs the chosen skill when R is pressed: first its preparation, then its attack.</summary>
    protected override void Update()
    {
        if (!pressed("R") || skill?.isAttacking == true) return;
        skill = owner!.Object.GetAllInChildren<BossSkill>().Find(one => one.skillName == skillName);
        skill!.onSkillAttackComplete -= tellLength;
        skill.onSkillAttackComplete += tellLength;
        skill.onSkillPrepareComplete += strikeSoon;
        skill.prepare();
    }

    void strikeSoon(BossSkill gathering)
    {
        gathering.onSkillPrepareComplete -= strikeSoon;
        ActionSequence.create().then(Wait.Seconds(gathering.getPrepareTime())).then(() =>
        {
            if (gathering != skill || !owner!.hasInit) return;
            (begin, motion) = (Time.Now, 0);
            gathering.attack();
        }).run();
    }
}
