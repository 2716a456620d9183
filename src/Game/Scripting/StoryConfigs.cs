namespace Vorlane;

/// <summary>A text about the world that the player can find and read in the collection.</summary>
public abstract class StoryConfig : DataAsset
{
    /// <summary>ID: identifies the story in saves and scripts. Title and Description: its texts as shown to the player.</summary>
    public string ID = "", Title = "", Description = "";

    /// <summary>A hint at the story. Shown in the collection until the player finds the story, and once more at that moment.</summary>
    public string LockDescription = "";

    /// <summary>The style of the landscape that is painted beside the story: its colours, sky and distance. Null if there is no landscape.</summary>
    public Mood? Mood;

    /// <summary>
    /// Varies the landscape that is painted beside the story, such as the shapes of its mountains. The same seed always gives the
    /// same landscape.
    /// </summary>
    public int Seed;

    /// <summary>Selects which part of the landscape is painted beside the story: the x coordinate of the painting's middle, in world units.</summary>
    public float Middle;

    /// <summary>A small image of the landscape, for the list. The command ./play book paints it.</summary>
    public ImageAsset? ButtonSprite;

    /// <summary>Creates a drawable that paints the story's landscape, or returns null if the story has none.</summary>
    public Painting? CreatePainting() => Mood is null ? null : new() { mood = Mood, seed = Seed, middle = new(Middle, Backdrop.EyeHeight) };
}

/// <summary>A story about a region, which the player finds there.</summary>
public sealed class ChapterStoryConfig : StoryConfig;

/// <summary>A story about an object that the player can find in a level.</summary>
public sealed class FragmentStoryConfig : StoryConfig;
