namespace Vorlane;

/// <summary>Shows where the blade of the light wave skill will fly, and which level it has reached.</summary>
public sealed class LightSwordWaveShootLine : Component
{
    [Authored] readonly SceneObject lineRoot = null!;

    /// <summary>One effect for each level. Those of all levels reached are visible.</summary>
    [Authored] readonly SceneObject[] levelAddVFX = [];
    [Authored] readonly VFXActor fireAddVFX = null!, shootVFX = null!;

    /// <summary>Prepares the effects. Nothing is shown yet.</summary>
    public void init()
    {
        fireAddVFX.init();
        shootVFX.init();
    }

    /// <summary>Hides everything.</summary>
    public void unInit()
    {
        stopLine();
        fireAddVFX.unInit();
        shootVFX.unInit();
    }

    /// <summary>Shows the line from the hero to the finger, with fire if the blade will burn.</summary>
    public void showLine(bool burns)
    {
        lineRoot.Active = true;
        if (burns) fireAddVFX.playLoop(0, null, false);
    }

    /// <summary>Shows which level the blade has reached, counted from 1. 0 hides the level.</summary>
    public void showLevel(int level)
    {
        for (int i = 0; i < levelAddVFX.Length; i++) levelAddVFX[i].Active = i < level;
    }

    /// <summary>Plays the effect of a shot, and hides the line.</summary>
    public void shoot()
    {
        shootVFX.stop();
        shootVFX.playOnce(.6f, null, false);
        stopLine();
    }

    /// <summary>Hides the line and the level.</summary>
    public void stopLine()
    {
        lineRoot.Active = false;
        showLevel(0);
        fireAddVFX.stop();
    }
}
