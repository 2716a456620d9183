namespace Vorlane;

/// <summary>Plays a possessed character in a scripted scene. Nobody can hurt him.</summary>
public sealed class DemonizeChangeDirector : Component
{
    [Authored] readonly Figure _Animation = null!;
    [Authored] readonly SceneObject? _EffectPos;

    VFXActor? mohuaLoopEffect;

    /// <summary>Shows the possessed character. Called as a step of a level's script.</summary>
    public void doIdle(DirectorTask task)
    {
        _Animation.Object.Active = true;
        _Animation.Play("idle");
        if (_EffectPos is not null)
        {
            mohuaLoopEffect = GamePlay.instance!.vfxManager.generateVFX(VFXType.Mohua_Loop, _EffectPos, _EffectPos.Position, default);
            mohuaLoopEffect?.playLoop(0, null, true);
        }
        task.onSubTaskComplete();
    }

    /// <summary>Plays his last motion and ends the effect of the possession. Called as a step of a level's script.</summary>
    public void doRelease(DirectorTask task)
    {
        _Animation.Play("die", loops: false);
        mohuaLoopEffect?.die();
        mohuaLoopEffect = null;
        task.onSubTaskComplete();
    }
}
