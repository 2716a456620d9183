using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>Component with script steps for the local earth god, whom scarecrows obey.</summary>
public sealed class NPCTudi : StoryCharacter
{
    const float Hurry = 1.5f;

    /// <summary>Where he is in his first frame, which must stay unseen because he appears out of smoke.</summary>
    static readonly Vector3 outOfSight = new(-99999, -99999, 0);

    [Authored] readonly string appear_Anim = "appear", disAppear_Anim = "vanish", magic_Anim = "magic";
    [Authored] readonly SceneObject[] scarecrows = [], plotObjects = [], saveHumVFXs = [];
    [Authored] readonly SceneObject yanVFX = null!, yanVFXDisAppear = null!;
    [Authored] readonly CollideAbility scareCollide = null!;

    /// <summary>Always NPC_Tudi.</summary>
    protected override EnemyType kind => EnemyType.NPC_Tudi;

    /// <summary>Script step: lets the earth god appear out of smoke. Takes a second.</summary>
    public void appear(DirectorTask task)
    {
        showUp();
        skeleton.LocalPosition = outOfSight;
        perform(appear_Anim);
        animation.Speed = Hurry;
        smoke(yanVFX);
        StartRoutine(waitTimeDone(task, 1, true));
    }

    /// <summary>Script step: lets the earth god vanish in smoke. Takes a second.</summary>
    public void disAppear(DirectorTask task)
    {
        animation.Play(disAppear_Anim, loops: false);
        animation.Speed = Hurry;
        smoke(yanVFXDisAppear);
        StartRoutine(waitTimeDone(task, 1, false));
    }

    static void smoke(SceneObject effect)
    {
        effect.Restart();
        play(SoundEvents.Play_Monster_Sfx_Born_Stand);
    }

    IEnumerator<Wait> waitTimeDone(DirectorTask task, float waitTime, bool active)
    {
        yield return Wait.Frame;
        skeleton.LocalPosition = default;
        yield return Wait.Seconds(waitTime);
        animation.Speed = 1;
        skeleton.Active = active;
        task.onSubTaskComplete();
    }

    /// <summary>Script step: turns the earth god to the other side. Takes a second.</summary>
    public void turnSide(DirectorTask task)
    {
        Object.LocalScale *= new Vector2(-1, 1);
        StartRoutine(waitTimeDone(task, 1, true));
    }

    // ---- abilities

    /// <summary>Script step: only plays his spell for 1.5 seconds. Other steps show the scarecrows.</summary>
    public void releaseScarecrows(DirectorTask task)
    {
        perform(magic_Anim);
        StartRoutine(waitTimeDone(task, 1.5f, true));
    }

    /// <summary>Script step: lets the scarecrows vanish in a puff. Takes a second.</summary>
    public void takeBackScarecrows(DirectorTask task)
    {
        foreach (var scarecrow in scarecrows)
        {
            scarecrow.Active = false;
            GamePlay.instance!.vfxManager.generateVFX(VFXType.MeleeWarriorAppear, Object, scarecrow.Position, default)?.playOnce(1, null, true);
        }
        play(SoundEvents.Play_Monster_Sfx_Die);
        StartRoutine(waitTimeDone(task, 1, true));
    }

    /// <summary>Script step: activates the objects listed in plotObjects.</summary>
    public void activePlotObject(DirectorTask task)
    {
        foreach (var one in plotObjects) one.Active = true;
        task.onSubTaskComplete();
    }

    /// <summary>Script step: enables the collider of the scarecrows, which react to contact from now on.</summary>
    public void activeScare(DirectorTask task)
    {
        scareCollide.init(null);
        task.onSubTaskComplete();
    }

    /// <summary>Script step: lets him cast a spell, which shows the effects in saveHumVFXs one after the other. Done after the last one.</summary>
    public void saveHum(DirectorTask task)
    {
        perform(magic_Anim);
        StartRoutine(driveOut(task));
    }

    IEnumerator<Wait> driveOut(DirectorTask task)
    {
        yield return Wait.Seconds(1.5f);
        yield return Wait.For(StartRoutine(lightUp(saveHumVFXs, SoundEvents.Play_Monster_Sfx_Die)));
        task.onSubTaskComplete();
    }
}
