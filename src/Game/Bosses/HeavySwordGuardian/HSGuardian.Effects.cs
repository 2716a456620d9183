/*
 * Turns the schedule of a chop into trails, smoke, sounds and light on the blade. When a strike
 * begins, AttackState gets the config for the chop from scheduleOf and passes it to
 * addVFXDelayCallBack, which puts a callback for each node on the state's timer; the state then
 * activates that timer and advances it in each frame. Each callback ends in show, which picks the
 * effect by its type. The blade's light is shared with the appearance steps and goDark, which also
 * change its alpha.
 */
using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

// The colossus, a boss. This part of the class plays the effects and sounds of its chops. Content says when each begins.
public sealed partial class HSGuardian
{
    /// <summary>Effects and sounds that can be scheduled for a chop of the colossus.</summary>
    public enum VFXType
    {
        ChopSmoke, One_SlipSmoke, One_ShuSword, One_XieSword, SwordLight, Two_L_LurkSmokePre, Two_L_LurkSmoke, Two_L_shangSword, Two_R_lurkSmoke,
        Two_R_HengSword, Sound_Heng, Sound_Shu, Sound_Xie, Sound_Shang, Two_LurkBa, Two_LurkCha,
    }

    /// <summary>Directions of the sword's trails, named in Chinese: across, down, slanting, up.</summary>
    public enum swordVFXType { heng, shu, xie, shang }

    const float smokeTime = 2;

    [Authored] readonly HSGVFXDelayConfig _One_L_vfxDelayConfig = new(), _One_R_vfxDelayConfig = new(), _One_LR_vfxDelayConfig = new(),
        _One_RL_vfxDelayConfig = new(),
        _Two_L_UP_vfxDelayConfig = new(), _Two_L_LOW_vfxDelayConfig = new(), _Two_R_UP_vfxDelayConfig = new(), _Two_R_LOW_vfxDelayConfig = new();

    [Authored] readonly VFXActor[] sceneSmokeVFX = [], chopVFX = [];

    // Trails of the sword, in the order of swordVFXType.
    [Authored] readonly VFXActor[] swordVFX = [];
    [Authored] readonly VFXActor slipVFX = null!, insertVFX = null!, insertRVFX = null!;

    // Light along the blade.
    [Authored] readonly Sprite _SwordRenderer = null!;

    /// <summary>
    /// One decides alone, because it is set only while both arms are left. With one arm, the same
    /// chop has a schedule per side: Up gives _Two_L_UP in stage LTwo, but _Two_R_UP in RTwo. The
    /// order of the cases matters, since the later ones match more and more broadly.
    /// </summary>
    HSGVFXDelayConfig scheduleOf(Chop chop) => (chop.One, chop.Two, stage) switch
    {
        (SkillTypeOne.L, _, _) => _One_L_vfxDelayConfig,
        (SkillTypeOne.R, _, _) => _One_R_vfxDelayConfig,
        (SkillTypeOne.LR, _, _) => _One_LR_vfxDelayConfig,
        (SkillTypeOne.RL, _, _) => _One_RL_vfxDelayConfig,
        (_, SkillTypeTwo.Up, Stage.LTwo) => _Two_L_UP_vfxDelayConfig,
        (_, SkillTypeTwo.Up, _) => _Two_R_UP_vfxDelayConfig,
        (_, _, Stage.LTwo) => _Two_L_LOW_vfxDelayConfig,
        _ => _Two_R_LOW_vfxDelayConfig,
    };

    void addVFXDelayCallBack(Utils.CallBackTimer timer, HSGVFXDelayConfig config)
    {
        // DeadState fills such a timer with 3 and then 4.5 - 3 seconds, so a delay counts from the
        // callback before it, and the order of the nodes matters.
        foreach (var node in config.vfxNodes) timer.addCallBack(node.delay, () => show(node.vfxtype));
    }

    void show(VFXType type)
    {
        switch (type)
        {
            case VFXType.ChopSmoke: doChopVFX(); break;
            case VFXType.One_SlipSmoke: replay(slipVFX, smokeTime); break;
            case VFXType.One_ShuSword: doSwordTailVFX(swordVFXType.shu); break;
            case VFXType.One_XieSword: doSwordTailVFX(swordVFXType.xie); break;
            case VFXType.Two_L_shangSword: doSwordTailVFX(swordVFXType.shang); break;
            case VFXType.Two_R_HengSword: doSwordTailVFX(swordVFXType.heng); break;
            // Jumps to full light and ends at alpha 0, so the blade is dark again after .6
            // seconds.
            case VFXType.SwordLight: App.Current.Tweens.Number(_SwordRenderer, 1, 0, .6f, alpha => _SwordRenderer.Alpha = alpha); break;
            case VFXType.Two_L_LurkSmoke or VFXType.Two_R_lurkSmoke:
                SoundController.Instance.PlaySoundEvent(SoundEvents.Play_ZhongJianBoss_ChaDi);
                replay(type == VFXType.Two_L_LurkSmoke ? insertVFX : insertRVFX, smokeTime);
                break;
            case VFXType.Sound_Heng: SoundController.Instance.PlaySoundEvent(SoundEvents.Play_ZhongJianBoss_ChongCi); break;
            case VFXType.Sound_Shu: SoundController.Instance.PlaySoundEvent(SoundEvents.Play_ZhongJianBoss_XiaZa); break;
            case VFXType.Sound_Xie: SoundController.Instance.PlaySoundEvent(SoundEvents.Play_ZhongJianBoss_XiaSao); break;
            case VFXType.Sound_Shang: SoundController.Instance.PlaySoundEvent(SoundEvents.Play_ZhongJianBoss_ShangTiao); break;
            case VFXType.Two_LurkBa: SoundController.Instance.PlaySoundEvent(SoundEvents.Play_YuanGuShouHuZhe_BaJian); break;
            case VFXType.Two_LurkCha: SoundController.Instance.PlaySoundEvent(SoundEvents.Play_ZhongJianBoss_ChaJian); break;
        }
    }

    void doChopVFX()
    {
        foreach (var vfx in chopVFX) replay(vfx, 1.5f);
        CameraManager.instance?.ShakeCamera();
        doSceneSmokeVFX(small: false);
    }

    void doSceneSmokeVFX(bool small)
    {
        // Draws from CosmeticRandom, not from the Random that picks the attack patterns.
        if (small) replay(App.Current.CosmeticRandom.Pick(sceneSmokeVFX), smokeTime);
        else foreach (var smoke in sceneSmokeVFX) replay(smoke, smokeTime);
    }

    void doSwordTailVFX(swordVFXType type)
    {
        // A slanting trail raises one random smoke, across and up raise them all. Down raises none
        // here; ChopSmoke is the entry that brings smoke for it.
        if (type != swordVFXType.shu) doSceneSmokeVFX(small: type == swordVFXType.xie);
        // The enum value is the index, so shang needs a fourth entry in swordVFX.
        replay(swordVFX[(int)type], 1);
    }
}
