namespace Vorlane;

/// A blade that strikes along a whole line at once, after it has shown where. It is used again for later strikes.
public sealed class LightSwordUltimaSword : UltimaBlade
{
    const float preLineTime = 1, attackTime = 1, cutTime = .2f, KickTime = .1f;

    /// The first cut leads; the more often its line has split, the slimmer is one.
    const float First = 1.3f, Slimmer = .77f;

    /// Everything below it is laid out one unit long, to the right.
    [Authored] readonly SceneObject line = null!;

    /// What warns, and the strike.
    [Authored] readonly SceneObject vfxPre = null!, vfx = null!;

    public override SwordType type => SwordType.lightUltimaSword;
    public override Vector2 moveDir => Object.Right;

    protected override void Wake()
    {
        init();
        setCutting(false);
    }

    protected override void OnDestroyed()
    {
        if (hasInit) unInit();
    }

    public void lieAlong(SplitData way)
    {
        (Object.Position2D, Object.Right) = (way.startPos, way.dir);
        line.LocalScale = new(Vector2.Distance(way.startPos, way.endPos), 1);
        vfx.Get<Line>()!.Values.Set("full", First * MathF.Pow(Slimmer, way.splitLevel));
    }

    /// preview: gone when the strike comes.
    public void attack(int damage, SceneObject preview)
    {
        this.damage = damage;
        StartRoutine(coAttack(preview));
    }

    IEnumerator<Wait> coAttack(SceneObject preview)
    {
        vfxPre.Active = true;
        yield return Wait.Seconds(preLineTime);
        vfxPre.Active = preview.Active = false;
        vfx.Active = true;
        sound.PlaySoundEvent(SoundController.SoundEvents.Play_JianQiBo_hit);
        CameraManager.instance?.ShakeCamera(KickTime);
        setCutting(true);
        yield return Wait.Seconds(cutTime);
        setCutting(false);
        yield return Wait.Seconds(attackTime - cutTime);
        vfx.Active = false;
    }

    /// The talisman of fire may break out under whoever is struck.
    public override void onGameCollisionEnter(CollideAbility other)
    {
        base.onGameCollisionEnter(other);
        if (other.curTeam == Team.playerSide || other.type != ColliderType.enemy || other.owner is not { } struck
            || !TalismanManager.Instance.IsCanGenerateFire()) return;
        burn(true);
        ExplodeFire(struck.getFootPos());
    }
}
