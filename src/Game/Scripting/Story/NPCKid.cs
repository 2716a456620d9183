using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>Component with script steps for the soul of a lost child, whose crying is heard from afar.</summary>
public sealed class NPCKid : StoryCharacter
{
    /// <summary>Always NPC_SoulKid.</summary>
    protected override EnemyType kind => EnemyType.NPC_SoulKid;

    /// <summary>Script step: lets the child appear. Takes a second.</summary>
    public void appear(DirectorTask task)
    {
        Object.Active = true;
        showUp();
        idle();
        comeOrGo(task, true);
    }

    /// <summary>Script step: lets the child vanish. Takes a second.</summary>
    public void disAppear(DirectorTask task)
    {
        skeleton.Active = false;
        comeOrGo(task, false);
    }

    void comeOrGo(DirectorTask task, bool comes)
    {
        playCoverEffect();
        play(SoundEvents.Play_Monster_Sfx_Born_Stand);
        finishAfter(task, 1, Object, comes);
    }

    /// <summary>Script step: ends the child's crying.</summary>
    public void stopCry(DirectorTask task)
    {
        SoundController.Instance.AudioSetParameter("C2_ChildAmb", 0);
        task.onSubTaskComplete();
    }
}
