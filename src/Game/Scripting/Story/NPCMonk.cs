using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>Component with script steps for a fighting monk, or for his soul, who attacks with exploding beads.</summary>
public sealed class NPCMonk : StoryCharacter
{
    const float BeadsFly = .73f;

    [Authored] readonly SceneObject[] attackVFXs = [];
    [Authored] readonly SceneObject attackSelfVFX = null!;
    [Authored] readonly string atk_Anim = "attack";
    [Authored] readonly float appearWaitTime = 1;
    [Authored] readonly bool isSoul = true;

    /// <summary>Fades out when the monk leaves. If it is null, he vanishes at once.</summary>
    [Authored] readonly Drawable? aniMesh;

    /// <summary>NPC_SoulWuseng for the monk's soul, NPC_Wuseng for himself.</summary>
    protected override EnemyType kind => isSoul ? EnemyType.NPC_SoulWuseng : EnemyType.NPC_Wuseng;

    /// <summary>Script step: lets the monk appear. Takes a second, unless content sets another time.</summary>
    public void appear(DirectorTask task)
    {
        Object.Active = true;
        showUp();
        idle();
        showCover();
        finishAfter(task, appearWaitTime, Object);
    }

    /// <summary>Script step: shows the monk's attack, in which beads explode one after the other. Done after the last one.</summary>
    public void attack(DirectorTask task)
    {
        perform(atk_Anim);
        StartRoutine(burstBeads(task));
    }

    IEnumerator<Wait> burstBeads(DirectorTask task)
    {
        yield return Wait.Seconds(BeadsFly);
        attackSelfVFX.Restart();
        playFieryHit(SoundEvents.Play_T_FoZhuBao);
        yield return Wait.For(StartRoutine(lightUp(attackVFXs, SoundEvents.Play_T_FoZhuBao, soundInterval: 2)));
        task.onSubTaskComplete();
    }

    /// <summary>Script step: turns the monk to the other side. Takes a second.</summary>
    public void turnSide(DirectorTask task)
    {
        skeleton.LocalScale *= new Vector2(-1, 1);
        finishAfter(task, 1, Object);
    }

    /// <summary>Script step: lets the monk vanish. Takes a little more than a second.</summary>
    public void disAppear(DirectorTask task) => StartRoutine(leave(task));

    IEnumerator<Wait> leave(DirectorTask task)
    {
        showCover();
        yield return Wait.Seconds(BeforeGone);
        if (aniMesh is null) skeleton.Active = false;
        else App.Current.Tweens.Number(aniMesh, 1, 0, FadeTime, alpha => aniMesh.Values.Set("_Alpha", alpha));
        yield return Wait.Seconds(1);
        Object.Active = false;
        task.onSubTaskComplete();
    }

    void showCover()
    {
        if (appearVFX is null) return;
        play(SoundEvents.Play_Monster_Sfx_Born_Stand);
        playCoverEffect();
    }
}
