namespace Vorlane;

/// <summary>A piece of a bridge, whose parts rise into place from below.</summary>
public sealed class BridgeElementAni : Component
{
    const float Depth = 20, Lean = 35;

    /// <summary>Length of the piece in world units.</summary>
    [Authored(Main = true)] public readonly float length = 1;

    /// <summary>
    /// How far a bridge of such pieces is moved to the left, in world units. The painted edges of the ground slant, and the
    /// bridge has to meet them in the middle.
    /// </summary>
    [Authored] public readonly float aside;

    /// <summary>Shown only on the last piece of a bridge.</summary>
    [Authored] readonly SceneObject? end;

    /// <summary>Shows what belongs only to the last piece of a bridge.</summary>
    public void showEnd()
    {
        if (end is not null) end.Active = true;
    }

    /// <summary>Lets the parts rise into place from below, for duration seconds, after delayTime seconds.</summary>
    public void doAni(float duration, float delayTime)
    {
        foreach (var part in Object.Children)
        {
            var (home, turn) = (part.LocalPosition, part.LocalRotation);
            part.Position2D -= new Vector2(0, Depth);
            part.LocalRotation += App.Current.CosmeticRandom.Range(-Lean, Lean);
            part.MoveLocalTo(home, duration).Delay(delayTime);
            part.TurnLocalTo(turn, duration).Delay(delayTime).OnComplete(() => playVFX(part));
        }
    }

    static void playVFX(SceneObject part)
    {
        if (App.Current.CosmeticRandom.Chance(.5f))
            GamePlay.instance!.vfxManager.generateVFX(VFXType.BridgeSmoke, null, part.Position, default)?.playOnce(2, null, true);
    }
}
