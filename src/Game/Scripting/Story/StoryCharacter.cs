using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>
/// Base class for characters of the story. They are invisible until a DirectorTask lets them appear, and do only what its steps say.
/// </summary>
public abstract class StoryCharacter : StoryPiece
{
    /// <summary>
    /// BeforeGone: seconds for which an effect such as mist plays before the character fades out. FadeTime: seconds for fading in
    /// or out.
    /// </summary>
    protected const float BeforeGone = .3f, FadeTime = .5f;

    /// <summary>The character's animated body.</summary>
    [Authored] protected readonly Figure animation = null!;

    /// <summary>Name of the animation in which the character stands and waits.</summary>
    [Authored] protected readonly string idle_Anim = "rest";

    /// <summary>Effect that covers how the character appears and vanishes.</summary>
    [Authored] protected readonly SceneObject? appearVFX;

    /// <summary>The object of the character's animated body.</summary>
    protected SceneObject skeleton => animation.Object;

    /// <summary>Who the character is. The player's collection lists characters and enemies by this type.</summary>
    protected abstract EnemyType kind { get; }

    /// <summary>Script step: does nothing and continues at once. A Dialogue in another step shows what the character says.</summary>
    public void speak(DirectorTask task) => task.onSubTaskComplete();

    /// <summary>Shows the character's body. The first meeting adds the character to the player's collection.</summary>
    protected void showUp()
    {
        skeleton.Active = true;
        animation.Values.Set("_Alpha", 1); // the character may have faded out before
        CollectionDataJudge.Instance.gainTypeInfo(kind);
    }

    /// <summary>Plays the idle animation in a loop.</summary>
    protected void idle() => animation.Play(idle_Anim, loops: true);

    /// <summary>Plays an animation once, then the idle animation.</summary>
    protected void perform(string anim)
    {
        animation.Play(anim, loops: false);
        animation.Queue(idle_Anim, loops: true);
    }

    /// <summary>Plays the effect that covers the character while he appears or vanishes. Does nothing if there is no such effect.</summary>
    protected void playCoverEffect()
    {
        appearVFX?.Restart();
    }

    /// <summary>
    /// Routine that lets the character vanish: plays an effect in front of him (appearVFX), then starts to fade him out with the
    /// component fade. The script step is completed when the fading starts, not when it ends.
    /// </summary>
    protected IEnumerator<Wait> fadeAway(DirectorTask task, SkeletonFade fade)
    {
        playCoverEffect();
        yield return Wait.Seconds(BeforeGone);
        fade.fadeout(FadeTime);
        task.onSubTaskComplete();
    }

    /// <summary>
    /// Activates these effects one after the other, every .15 seconds. soundInterval: 1 plays the sound with each of them, 2 with
    /// every second one.
    /// </summary>
    protected static IEnumerator<Wait> lightUp(SceneObject[] effects, SoundEvents sound, int soundInterval = 1)
    {
        for (int i = 0; i < effects.Length; i++)
        {
            effects[i].Active = true;
            if (i % soundInterval == 0) playFieryHit(sound);
            yield return Wait.Seconds(.15f);
        }
    }

    /// <summary>Plays a sound together with that of a fiery hit. Causes no damage.</summary>
    protected static void playFieryHit(SoundEvents sound)
    {
        play(sound);
        play(SoundEvents.Play_Fire_hit);
    }
}
