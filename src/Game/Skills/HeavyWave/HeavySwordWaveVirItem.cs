namespace Vorlane;

/// Marks where a blade of the heavy wave will stand.
public sealed class HeavySwordWaveVirItem : Component
{
    /// One for each level.
    [Authored(Main = true)] readonly SceneObject[] _levelImages = [];

    public void setLevel(int level)
    {
        for (int i = 0; i < _levelImages.Length; i++) _levelImages[i].Active = i == level;
    }
}
