namespace Vorlane;

/// The hero mounts the sword that carries her, and flies to a place. There the player takes over.
public sealed class HeroMoveToYuJianSword : BaseTask
{
    [Authored(Main = true)] readonly SceneObject? _RootTransform;

    /// Seconds.
    [Authored] readonly float _MoveDuration = 5;

    /// false: the script goes on while she flies.
    [Authored] readonly bool needWaitMoveDoneFinished = true;
    [Authored] readonly bool direRight = true;

    static YuJianSkill? steering => level.heroSkillManager?.curSkill as YuJianSkill;

    public override void doTask()
    {
        level.swordManager.generateYuJian();
        var sword = level.swordManager.YuJianSword!;
        if (sword.Activate) mount(sword);
        else sword.comeUnder(hero!.getFootPos(), () => mount(sword));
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
