namespace Vorlane;

/// A story that the player collects.
public abstract class StoryConfig : DataAsset
{
    public string ID = "", Title = "", Description = "";

    /// Stands for the description until the story is unlocked.
    public string LockDescription = "";

    public Picture? ButtonSprite, DescriptionSprite;
}

/// Of a region.
public sealed class ChapterStoryConfig : StoryConfig;

/// Of what lies by the way.
public sealed class FragmentStoryConfig : StoryConfig;
