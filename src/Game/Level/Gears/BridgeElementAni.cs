namespace Vorlane;

/// A piece of a bridge, made of several parts that rise into their places.
public sealed class BridgeElementAni : Component
{
    const float Depth = 20, Lean = 35;

    [Authored(Main = true)] public readonly float length = 1;

    /// How far to the left a bridge of such pieces lies: the ground's edges run towards us and to the left, and it ends halfway down them.
    [Authored] public readonly float aside;

    /// What only the last piece has.
    [Authored] readonly SceneObject? end;

    public void endHere()
    {
        if (end is not null) end.Active = true;
    }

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
