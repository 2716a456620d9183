using static Vorlane.CommonEvent;
using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>Component with script steps for a girl with a zither. While she plays, the hero sits down and listens.</summary>
public sealed class NPCQinGirl : StoryCharacter
{
    const float Tuning = 3, NoteTime = 2;

    readonly EventHelper eventHelper = new();

    [Authored] readonly string play_Anim = "play";

    /// <summary>Effects of notes that rise from the strings, one after the other.</summary>
    [Authored] readonly VFXActor[] qinVFXs = [];
    [Authored] readonly SkeletonFade skeletonFade = null!;

    /// <summary>Always NPC_Qin.</summary>
    protected override EnemyType kind => EnemyType.NPC_Qin;

    /// <summary>Script step: shows the girl, and continues at once.</summary>
    public void appear(DirectorTask task)
    {
        Object.Active = true;
        showUp();
        idle();
        task.onSubTaskComplete();
    }

    /// <summary>Script step: lets the hero sit down and the girl play. Done when the music begins, which continues until stopQin is called.</summary>
    public void playQin(DirectorTask task) => StartRoutine(music(task));

    IEnumerator<Wait> music(DirectorTask task)
    {
        eventHelper.fireEvent(ID.onHeroRestStandAni, true);
        eventHelper.fireEvent(ID.onHeroRestNoDizi);
        yield return Wait.Seconds(Tuning);
        play(SoundEvents.Play_GuzhengSolo_Music_01);
        animation.Play(play_Anim, loops: true);
        foreach (var note in qinVFXs) note.init();
        task.onSubTaskComplete();
        for (int j = 0; qinVFXs.Length > 0; j = (j + 1) % qinVFXs.Length)
        {
            qinVFXs[j].playOnce(NoteTime, null, false);
            yield return Wait.Seconds(App.Current.CosmeticRandom.Range(1f, 2f));
        }
    }

    /// <summary>Script step: ends the music and lets the hero rise. Takes two seconds.</summary>
    public void stopQin(DirectorTask task)
    {
        idle();
        eventHelper.fireEvent(ID.onHeroRestStandAni, false);
        SoundController.Instance.AudioPostEvent("Stop_GuzhengSolo"); // the music is longer than most players need for reading
        StopRoutines();
        finishAfter(task, 2);
    }

    /// <summary>Script step: lets the girl vanish. Takes a little more than a second.</summary>
    public void disAppear(DirectorTask task) => StartRoutine(leave(task));

    IEnumerator<Wait> leave(DirectorTask task)
    {
        playCoverEffect();
        skeletonFade.fadeout(1);
        yield return Wait.Seconds(BeforeGone);
        skeleton.Active = false;
        yield return Wait.Seconds(1);
        Object.Active = false;
        task.onSubTaskComplete();
    }
}
