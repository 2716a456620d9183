namespace Vorlane;

/// A story that the player collects.
public abstract class StoryConfig : DataAsset
{
    public string ID = "", Title = "", Description = "";

    /// Stands for the description until the story is unlocked.
    public string LockDescription = "";

    /// The view that belongs to it.
    public Mood? Mood;
    public int Seed;

    /// The same small, in the list. Painted by the program itself: Vorlane creatures.
    public Picture? ButtonSprite;
}

/// Of a region.
public sealed class ChapterStoryConfig : StoryConfig;

/// Of what lies by the way.
public sealed class FragmentStoryConfig : StoryConfig;
