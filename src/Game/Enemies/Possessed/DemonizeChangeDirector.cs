namespace Vorlane;

/// <summary>Shows a character possessed by darkness in a scripted scene. He is only a figure: nobody can hurt him.</summary>
public sealed class DemonizeChangeDirector : Component
{
    [Authored] readonly Figure _Animation = null!;
    [Authored] readonly SceneObject? _EffectPos;

    VFXActor? mohuaLoopEffect;

    /// <summary>Step of a level's script: shows the possessed character, with the effect of the possession, which lasts until doRelease.</summary>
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

    /// <summary>Step of a level's script: plays the character's death and ends the effect of the possession.</summary>
    public void doRelease(DirectorTask task)
    {
        _Animation.Play("die", loops: false);
        mohuaLoopEffect?.die();
        mohuaLoopEffect = null;
        task.onSubTaskComplete();
    }
}
