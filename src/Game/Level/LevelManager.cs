namespace Vorlane;

public enum LevelRootType { top, misc, enemy, sword, gear, env }

/// The levels of the loaded scene, side by side; one of them is being played.
public sealed class LevelManager : Component, IManager
{
    public int curLevelIdx { get; private set; }

    public void init() { }
    public void unInit() { }
    public void afterLevelLoad() { }

    public void loadNewLevel() { }

    /// Whether another level follows in this scene.
    public bool NextLevel() => false;

    /// The holder of one layer of the loaded level.
    public SceneObject? getRoot(LevelRootType type) => null;
}
