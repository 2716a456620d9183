namespace Vorlane;

/// <summary>Shows where a light wave will fly, and which level it has reached.</summary>
public sealed class LightSwordWaveShootLine : Component
{
    [Authored] readonly SceneObject lineRoot = null!;

    /// <summary>One effect for each level. Those of all levels reached are visible.</summary>
    [Authored] readonly SceneObject[] levelAddVFX = [];
    [Authored] readonly VFXActor fireAddVFX = null!, shootVFX = null!;

    public void init()
    {
        fireAddVFX.init();
        shootVFX.init();
    }

    public void unInit()
    {
        stopLine();
        fireAddVFX.unInit();
        shootVFX.unInit();
    }

    public void showLine(bool burns)
    {
        lineRoot.Active = true;
        if (burns) fireAddVFX.playLoop(0, null, false);
    }

    public void showLevel(int level)
    {
        for (int i = 0; i < levelAddVFX.Length; i++) levelAddVFX[i].Active = i < level;
    }

    public void shoot()
    {
        shootVFX.stop();
        shootVFX.playOnce(.6f, null, false);
        stopLine();
    }

    public void stopLine()
    {
        lineRoot.Active = false;
        showLevel(0);
        fireAddVFX.stop();
    }
}
