namespace Vorlane;

/// Marks where a blade of the heavy wave will stand.
public sealed class HeavySwordWaveVirItem : Component
{
    /// One for each level.
    [Authored(Main = true)] readonly SceneObject[] levelImages = [];

    public void setLevel(int level)
    {
        for (int i = 0; i < levelImages.Length; i++) levelImages[i].Active = i == level;
    }
}
