namespace Vorlane;

/// <summary>A story that the player can collect.</summary>
public abstract class StoryConfig : DataAsset
{
    public string ID = "", Title = "", Description = "";

    /// <summary>Shown instead of the description until the story is unlocked.</summary>
    public string LockDescription = "";

    /// <summary>Mood of the landscape that belongs to the story; null if there is none.</summary>
    public Mood? Mood;
    /// <summary>Random seed of the landscape.</summary>
    public int Seed;
    /// <summary>Horizontal position of the landscape's centre.</summary>
    public float Middle;

    /// <summary>A small image of the landscape, for the list. The command ./play book paints it.</summary>
    public ImageAsset? ButtonSprite;

    /// <summary>Returns the landscape that belongs to the story, or null if there is none.</summary>
    public Painting? Paint() => Mood is null ? null : new() { mood = Mood, seed = Seed, middle = new(Middle, Backdrop.EyeHeight) };
}

/// <summary>A story about a region.</summary>
public sealed class ChapterStoryConfig : StoryConfig;

/// <summary>A story about something that lies by the way.</summary>
public sealed class FragmentStoryConfig : StoryConfig;
