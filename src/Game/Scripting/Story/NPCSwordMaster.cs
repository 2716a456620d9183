namespace Vorlane;

/// <summary>Component with script steps for the old sword master in the scenes where he talks with the hero.</summary>
public sealed class NPCSwordMaster : StoryCharacter
{
    [Authored] readonly SkeletonFade skeletonFade = null!;

    /// <summary>Always NPC_SwordMaster.</summary>
    protected override EnemyType kind => EnemyType.NPC_SwordMaster;

    /// <summary>Script step: lets the sword master appear. Takes a second.</summary>
    public void appear(DirectorTask task)
    {
        showUp();
        idle();
        skeletonFade.fadein(FadeTime);
        playCoverEffect();
        finishAfter(task, 1);
    }

    /// <summary>Script step: lets the sword master fade out. The script continues while he does.</summary>
    public void disAppear(DirectorTask task) => StartRoutine(fadeAway(task, skeletonFade));
}
