using static Vorlane.SoundController;

namespace Vorlane;

/// Somebody of the story. He is not there until a director lets him appear, and does nothing by himself.
public abstract class StoryCharacter : StoryPiece
{
    protected const float BeforeGone = .3f, FadeTime = .5f;

    [Authored] protected readonly Figure animation = null!;
    [Authored] protected readonly string idle_Anim = "rest";

    /// Covers how he comes and how he goes.
    [Authored] protected readonly SceneObject? appearVFX;

    protected SceneObject skeleton => animation.Object;
    protected abstract EnemyType kind { get; }

    /// What he says is the business of a step beside this one.
    public void speak(DirectorTask task) => task.onSubTaskComplete();

    /// His page in the book opens when he is first met.
    protected void showUp()
    {
        skeleton.Active = true;
        animation.Values.Set("_Alpha", 1); // he may have faded away before
        CollectionDataJudge.Instance.gainTypeInfo(kind);
    }

    protected void idle() => animation.Play(idle_Anim, loops: true);

    protected void perform(string anim)
    {
        animation.Play(anim, loops: false);
        animation.Queue(idle_Anim, loops: true);
    }

    protected void cover()
    {
        appearVFX?.Restart();
    }

    protected IEnumerator<Wait> fadeAway(DirectorTask task, SkeletonFade fade)
    {
        cover();
        yield return Wait.Seconds(BeforeGone);
        fade.fadeout(FadeTime);
        task.onSubTaskComplete();
    }

    /// One after the other lights up, each heard if it is its turn.
    protected static IEnumerator<Wait> lightUp(SceneObject[] effects, SoundEvents sound, int heardEvery = 1)
    {
        for (int i = 0; i < effects.Length; i++)
        {
            effects[i].Active = true;
            if (i % heardEvery == 0) strike(sound);
            yield return Wait.Seconds(.15f);
        }
    }

    protected static void strike(SoundEvents sound)
    {
        play(sound);
        play(SoundEvents.Play_Fire_hit);
    }
}
