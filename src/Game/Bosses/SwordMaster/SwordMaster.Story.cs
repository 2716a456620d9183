using static Vorlane.CommonEvent;

namespace Vorlane.SwordMaster;

// The sword master, a boss. This part of the class contains what he does after the fight. Its public methods are script steps.
public sealed partial class SwordMaster
{
    const int StoryVolleys = 5;
    const float StoryVolleyTime = .5f;

    [Authored] readonly ShootSkill? shootSkill;
    [Authored] readonly TweenAnimation? _storyMove;
    [Authored] readonly SceneObject? _directMovePos;

    void doStory()
    {
        App.Current.Journal.Info("=====================doStory============================");
        eventHelper.fireEvent(ID.onNextTask);
        eventHelper.fireEvent(ID.onStopLightSound);
        myHealth!.ShowHealthBar(false);
        foreach (var skill in equippedSkills.Values) skill.reset();
        stopArts();
        animator.SetTrigger("StoryIdle");
        stopLookAt();
    }

    /// <summary>Script step: the master attacks with several volleys of swords. Completes at once.</summary>
    public void storyAtk(DirectorTask task)
    {
        animator.SetTrigger("StoryAtk");
        StartRoutine(CoStoryAtk());
        task.onSubTaskComplete();
    }

    IEnumerator<Wait> CoStoryAtk()
    {
        for (int i = 0; i < StoryVolleys; i++)
        {
            shootSkill!.level = i;
            shootSkill.attack(Sword.Holder.Boss, this);
            yield return Wait.Seconds(StoryVolleyTime);
        }
    }

    /// <summary>Script step: the master stands still again. Completes at once.</summary>
    public void storyIdle(DirectorTask task)
    {
        animator.ResetTrigger("StoryAtk");
        animator.SetTrigger("StoryIdle");
        task.onSubTaskComplete();
    }

    /// <summary>Script step: the master runs out of the arena. Completes at once, while he still runs.</summary>
    public void storyMove(DirectorTask task)
    {
        animator.ResetTrigger("StoryIdle");
        animator.SetTrigger("StoryRun");
        _storyMove?.PlayForward();
        sound.SwitchMusic(SoundController.BGMusicEvents.Music_C3_boss02_win);
        task.onSubTaskComplete();
    }

    /// <summary>Script step: removes the master from sight. Completes at once.</summary>
    public void hide(DirectorTask task)
    {
        Object.Active = false;
        canBeAimingAt = false;
        task.onSubTaskComplete();
    }

    /// <summary>Script step: puts the master at the position that content defines for this. Completes at once.</summary>
    public void directMovePos(DirectorTask task)
    {
        Object.Position2D = _directMovePos!.Position2D;
        task.onSubTaskComplete();
    }
}
