namespace Vorlane;

/// <summary>Marks where a blade of the heavy wave skill will stand.</summary>
public sealed class HeavySwordWaveVirItem : Component
{
    /// <summary>One image for each level of the skill.</summary>
    [Authored(Main = true)] readonly SceneObject[] levelImages = [];

    /// <summary>Selects the image for this skill level, counted from 0.</summary>
    public void setLevel(int level)
    {
        for (int i = 0; i < levelImages.Length; i++) levelImages[i].Active = i == level;
    }
}
