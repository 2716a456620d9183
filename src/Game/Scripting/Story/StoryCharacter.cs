using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>
/// Base class for characters of the story. They are invisible until a DirectorTask lets them appear, and do only what its steps say.
/// </summary>
public abstract class StoryCharacter : StoryPiece
{
    protected const float BeforeGone = .3f, FadeTime = .5f;

    [Authored] protected readonly Figure animation = null!;
    [Authored] protected readonly string idle_Anim = "rest";

    /// <summary>Effect that covers how the character appears and vanishes.</summary>
    [Authored] protected readonly SceneObject? appearVFX;

    protected SceneObject skeleton => animation.Object;
    protected abstract EnemyType kind { get; }

    /// <summary>Continues at once. What the character says is shown by a Dialogue in another step.</summary>
    public void speak(DirectorTask task) => task.onSubTaskComplete();

    /// <summary>Shows the character. The first meeting unlocks the character's page in the collection.</summary>
    protected void showUp()
    {
        skeleton.Active = true;
        animation.Values.Set("_Alpha", 1); // the character may have faded out before
        CollectionDataJudge.Instance.gainTypeInfo(kind);
    }

    protected void idle() => animation.Play(idle_Anim, loops: true);

    /// <summary>Plays an animation once, then the idle animation.</summary>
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

    /// <summary>Activates effects one after the other, with a sound at every heardEvery-th of them.</summary>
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
