namespace Vorlane;

/// <summary>A piece of a bridge, whose parts rise into place from below.</summary>
public sealed class BridgeElementAni : Component
{
    const float Depth = 20, Lean = 35;

    /// <summary>Length of the piece in world units.</summary>
    [Authored(Main = true)] public readonly float length = 1;

    /// <summary>How far the whole bridge is moved to the left, in world units. Only the value of the bridge's first piece counts.</summary>
    [Authored] public readonly float aside;

    /// <summary>Shown only on the last piece of a bridge.</summary>
    [Authored] readonly SceneObject? end;

    /// <summary>Shows what only the last piece of a bridge has, such as an end post. Does nothing if content defines no such object.</summary>
    public void showEnd()
    {
        if (end is not null) end.Active = true;
    }

    /// <summary>
    /// Moves the parts of the piece far down and lets them rise back into place. delayTime: seconds until they start to rise.
    /// duration: seconds in which they rise.
    /// </summary>
    public void doAni(float duration, float delayTime)
    {
        foreach (var part in Object.Children)
        {
            var (home, rotation) = (part.LocalPosition, part.LocalRotation);
            part.Position2D -= new Vector2(0, Depth);
            part.LocalRotation += App.Current.CosmeticRandom.Range(-Lean, Lean);
            part.MoveLocalTo(home, duration).Delay(delayTime);
            part.TurnLocalTo(rotation, duration).Delay(delayTime).OnComplete(() => playVFX(part));
        }
    }

    static void playVFX(SceneObject part)
    {
        if (App.Current.CosmeticRandom.Chance(.5f))
            GamePlay.instance!.vfxManager.generateVFX(VFXType.BridgeSmoke, null, part.Position, default)?.playOnce(2, null, true);
    }
}
