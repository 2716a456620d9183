namespace Vorlane;

/// <summary>Lets the hero mount a flying sword and ride it to a position. The player steers from there on.</summary>
public sealed class HeroMoveToYuJianSword : BaseTask
{
    /// <summary>Where the hero flies to; null for the position of this task.</summary>
    [Authored(Main = true)] readonly SceneObject? _RootTransform;

    /// <summary>Duration of the flight in seconds.</summary>
    [Authored] readonly float _MoveDuration = 5;

    /// <summary>If false, the script continues and the player steers while the hero is still flying.</summary>
    [Authored] readonly bool needWaitMoveDoneFinished = true;
    [Authored] readonly bool direRight = true;

    static YuJianSkill? steering => level.heroSkillManager?.curSkill as YuJianSkill;

    /// <summary>Creates the sword that the hero rides if there is none yet, lets her mount it, and flies her to the position.</summary>
    public override void doTask()
    {
        level.swordManager.generateYuJian();
        var sword = level.swordManager.YuJianSword!;
        if (sword.Activate) mount(sword);
        else sword.pickUp(hero!.getFootPos(), () => mount(sword));
    }

    void mount(YuJianSword sword)
    {
        sword.Activate = true;
        if (steering is { } skill)
        {
            skill.EnableInputController = false;
            fly(sword, (_RootTransform ?? Object).Position2D);
        }
        else taskFinished();
    }

    void fly(YuJianSword sword, Vector2 destination)
    {
        sword.MoveStart(destination);
        sword.Move(destination, _MoveDuration, () =>
        {
            sword.DireChangingFace(direRight ? PureMoveAbility.FaceDirection.right : PureMoveAbility.FaceDirection.left);
            sword.MoveEnd(destination);
            sword.initTail();
            if (needWaitMoveDoneFinished) handOver();
        });
        if (!needWaitMoveDoneFinished) handOver();
    }

    void handOver()
    {
        steering?.EnableInputController = true;
        taskFinished();
    }
}
