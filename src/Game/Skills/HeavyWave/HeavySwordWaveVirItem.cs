namespace Vorlane;

/// <summary>Marks where a blade of the heavy wave will stand.</summary>
public sealed class HeavySwordWaveVirItem : Component
{
    /// <summary>One image for each level of the skill.</summary>
    [Authored(Main = true)] readonly SceneObject[] levelImages = [];

    public void setLevel(int level)
    {
        for (int i = 0; i < levelImages.Length; i++) levelImages[i].Active = i == level;
    }
}
