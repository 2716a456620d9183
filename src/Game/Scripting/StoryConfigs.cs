namespace Vorlane;

/// A story that the player collects.
public abstract class StoryConfig : DataAsset
{
    public string ID = "", Title = "", Description = "";

    /// Stands for the description until the story is unlocked.
    public string LockDescription = "";

    /// The view that belongs to it, and how far along the way its middle lies.
    public Mood? Mood;
    public int Seed;
    public float Middle;

    /// The same small, in the list. Painted by the program itself: ./play book.
    public Picture? ButtonSprite;

    public Painting? Paint() => Mood is null ? null : new() { mood = Mood, seed = Seed, middle = new(Middle, Backdrop.EyeHeight) };
}

/// Of a region.
public sealed class ChapterStoryConfig : StoryConfig;

/// Of what lies by the way.
public sealed class FragmentStoryConfig : StoryConfig;
