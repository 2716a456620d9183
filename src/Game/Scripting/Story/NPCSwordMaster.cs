namespace Vorlane;

/// <summary>Script steps for the old sword master when he comes to talk.</summary>
public sealed class NPCSwordMaster : StoryCharacter
{
    [Authored] readonly SkeletonFade skeletonFade = null!;

    protected override EnemyType kind => EnemyType.NPC_SwordMaster;

    public void appear(DirectorTask task)
    {
        showUp();
        idle();
        skeletonFade.fadein(FadeTime);
        cover();
        finishAfter(task, 1);
    }

    public void disAppear(DirectorTask task) => StartRoutine(fadeAway(task, skeletonFade));
}
