namespace Vorlane;

/// <summary>
/// A blade of the light ultimate skill. It first shows its line as a warning, then strikes along the whole line at once. Blades
/// are reused for later attacks.
/// </summary>
public sealed class LightSwordUltimaSword : UltimaBlade
{
    const float preLineTime = 1, attackTime = 1, cutTime = .2f, KickTime = .1f;

    /// <summary>Width of the first cut (First), and the factor by which a cut is narrower for each time that its line has split (Slimmer).</summary>
    const float First = 1.3f, Slimmer = .77f;

    /// <summary>Parent of all parts, which are laid out one unit long, to the right.</summary>
    [Authored] readonly SceneObject line = null!;

    /// <summary>The warning (vfxPre) and the strike (vfx).</summary>
    [Authored] readonly SceneObject vfxPre = null!, vfx = null!;

    /// <summary>Always lightUltimaSword.</summary>
    public override SwordType type => SwordType.lightUltimaSword;

    /// <summary>Direction in which the blade points. The blade doesn't move.</summary>
    public override Vector2 moveDir => Object.Right;

    /// <summary>Prepares the blade, which doesn't hurt anybody until it attacks.</summary>
    protected override void Wake()
    {
        init();
        setCutting(false);
    }

    /// <summary>When the blade's object is destroyed, also ends the blade's collisions.</summary>
    protected override void OnDestroyed()
    {
        if (hasInit) unInit();
    }

    /// <summary>Places the blade along a line. The blade strikes only after a call of attack.</summary>
    public void placeAlong(SplitData splitLine)
    {
        (Object.Position2D, Object.Right) = (splitLine.startPos, splitLine.dir);
        line.LocalScale = new(Vector2.Distance(splitLine.startPos, splitLine.endPos), 1);
        vfx.Get<Line>()!.Values.Set("full", First * MathF.Pow(Slimmer, splitLine.splitLevel));
    }

    /// <summary>
    /// Starts the attack, which strikes a second later. damage: damage of the first hit on an enemy. preview: the object that has
    /// shown the line until now. It is hidden when the blade strikes.
    /// </summary>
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

    /// <summary>
    /// Called when the blade has touched something. If that is an enemy, the fire talisman sometimes triggers an explosion under
    /// him. Doesn't deal the blade's damage: the enemy takes it by himself.
    /// </summary>
    public override void onGameCollisionEnter(CollideAbility other)
    {
        base.onGameCollisionEnter(other);
        if (other.curTeam == Team.playerSide || other.type != ColliderType.enemy || other.owner is not { } target
            || !TalismanManager.Instance.IsCanGenerateFire()) return;
        setBurning(true);
        ExplodeFire(target.getFootPos());
    }
}
