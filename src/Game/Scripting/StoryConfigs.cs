namespace Vorlane;

/// <summary>A text about the world that the player can find and read in the collection.</summary>
public abstract class StoryConfig : DataAsset
{
    /// <summary>ID: by which saves and scripts name the story. Title and Description: its texts as shown to the player.</summary>
    public string ID = "", Title = "", Description = "";

    /// <summary>Shown instead of the description until the player has found the story.</summary>
    public string LockDescription = "";

    /// <summary>The style of the landscape that is painted beside the story: its colours, sky and distance. Null if there is no landscape.</summary>
    public Mood? Mood;
    /// <summary>Random seed of the landscape.</summary>
    public int Seed;
    /// <summary>Horizontal position of the part of the landscape that is shown, in world units.</summary>
    public float Middle;

    /// <summary>A small image of the landscape, for the list. The command ./play book paints it.</summary>
    public ImageAsset? ButtonSprite;

    /// <summary>Creates a drawable that paints the story's landscape, or returns null if the story has none.</summary>
    public Painting? CreatePainting() => Mood is null ? null : new() { mood = Mood, seed = Seed, middle = new(Middle, Backdrop.EyeHeight) };
}

/// <summary>A story about a region, which the player finds there.</summary>
public sealed class ChapterStoryConfig : StoryConfig;

/// <summary>A story about an object that the player finds by the way.</summary>
public sealed class FragmentStoryConfig : StoryConfig;
