/*
 * Gives the rest of SoundController typed values in place of text: Post and SwitchMusic turn a
 * member into its own name with Enum.GetName and hand that name to App.Current.Sound. A member
 * that is renamed here still compiles, but asks for a different event. Until CoInit has run,
 * NameOf returns null instead and logs a warning, and nothing is sent. PlaySoundEvent accepts a
 * target for the position, PlaySoundClickedEvent has none, and SwitchMusic sends a piece of music
 * as a state. The ambience of chapters has no members, since PostForChapter builds its names, such
 * as Play_C2_Amb for index 2.
 */
namespace Vorlane;

// This part lists the names of all sounds and pieces of music, exactly as content/sounds/ has them.
public sealed partial class SoundController
{
    /// <summary>
    /// Sounds of the game world, by the names of their events in the sound banks. Add new ones at the end, since content may
    /// store the numbers of the others.
    /// </summary>
    public enum SoundEvents
    {
        /// <summary>
        /// None is 0, the value of an unset field; Post makes no exception for it and sends the
        /// text None. PlaySwordHit chooses among the four Hit members: heavySword takes Z, other
        /// types take Q, and shootHit takes Strong. So heavySword with shootHit false gives
        /// Play_Z_Hit_Weak. The switch Hit must be set on the same object first, because it affects
        /// only what is played afterwards.
        /// </summary>
        None, Play_Q_Hit_Strong, Play_Q_Hit_Weak, Play_Z_Hit_Strong, Play_Z_Hit_Weak, Play_Sword_atk, Play_ZhongJian_Sword_atk, Play_JianMing_S,
        /// <summary>
        /// Play_JianMing_M is 8. A member inserted before Play_JianMing_S, which is 7, would make
        /// that one 8, and a stored 8 would then play the wrong sound.
        /// </summary>
        Play_JianMing_M, Play_JianMing_L, Play_ZhongJianMing_S, Play_ZhongJianMing_M, Play_ZhongJianMing_L, Play_Sword_brandish, Play_Sword_Luodi,
        Play_ZhongJian_Luodi, Play_QingJian_atk, Play_ZhongJian_atk, Play_HeavySowrdBroken, Play_JianQiBo_atk, Play_JianQiBo_hit,
        Play_QingJianDaZhao, Play_Count, Play_ZhongJianQi, Play_ZhongJianQi_Control, Play_ZhongJianQi_XiaoShi, Play_ZhongJianQi_Dun_hit,
        Play_ZhongJianQi_JiSui, Play_ZhongJianQi_JianXiaoShi, Play_ZhongJianDaZhao, Stop_ZhongJianDaZhao, Play_ZhongJianDaZhao_Draw,
        /// <summary>
        /// PlayFootstep sets the switch Steps to the ground's material before it posts Play_Steps.
        /// A direct call of PlaySoundEvent skips that and leaves the switch as it was.
        /// </summary>
        Play_ZhongJianDaZhao_Single, Play_Buff_hit, Play_Steps, Play_Big_Jump, Play_Small_Jump, Play_Fall, Play_GetUp, Play_SitDown, Play_YuJian,
        /// <summary>
        /// Three numbered Play_DiziSolo members face one Stop_DiziSolo without a number, so the
        /// name of a stop event can't be derived by replacing the prefix.
        /// </summary>
        Play_DiziSolo_Music_01, Play_DiziSolo_Music_02, Play_DiziSolo_Music_03, Stop_DiziSolo, Play_GuzhengSolo_Music_01, Play_Human_hit,
        /// <summary>
        /// PlayBurst posts Play_Fire_hit and sets the switch Hit to Fire for MaterialType.None,
        /// where PlaySwordHit would play nothing.
        /// </summary>
        Play_Fire_hit, Play_Vo_Actor_Hit, Play_Vo_Actor_Die, Play_Vo_Actor_QingJian, Play_Vo_Actor_ZhongJian, Play_Vo_Actor_Skill, Play_T_Born,
        Play_T_BaGuaDai_ZhuanDong, Stop_T_BaGuaDai_ZhuanDong, Play_T_CaoYao, Play_T_QinSui, Play_T_HuoLong_FuMo, Play_T_HuoLong_Bao,
        Play_T_FoZhuBao, Play_UI_Get_Ob_Fly, Play_UI_Get_SoulPlate, Play_Bridge, Play_Long_Bridge, Play_BrickFall, Play_Campfire, Play_End_Campfire,
        Play_Light, Play_Glass_hit, Play_EnergyBall, Play_Tree, Play_Boat_On, Play_Boat, Play_Green_StrongLight,
        Play_ChuanSong, Play_OpenDoor, Play_FengYin_Break, Play_Monster_Sfx_Die, Play_Monster_Sfx_Born_Normal, Play_Monster_Sfx_MoHua_Die,
        Play_Vo_Monster_S_Die, Play_Vo_Monster_M_Die, Play_Vo_Monster_L_Die, Play_Vo_Monster_Man_Die, Play_Vo_Monster_DieA, Play_Vo_Monster_DieB,
        Play_QingTongYuQuan_atk, Play_YuJianLing_atk, Play_XuYuJianLing_atk, Play_ZhongJianLing_atk, Play_VO_Monster_S_atk,
        Play_Vo_Monster_MoHua_M_atk, Play_Vo_Monster_M4_atk, Play_Monster_TouZhi_Short_atk, Play_Monster_GunShiGuai_Atk, Play_Monster_GunShiGuai_Loop,
        Stop_Monster_GunShiGuai_Loop, Play_Monster_GunShiGuai_ZhuangJi, Play_Monster_GunShiGuai_Hit, Play_Monster_GunShiGuai_RockBroke,
        Play_TongGuWaLing_atk, Play_TongGuWaLing_hit, Play_TouMaoShiBing_atk, Play_ShouMianZhaoHuanMen, Play_BoLiGuai_atk, Play_Monster_MoHua_hit,
        Play_MuJiangJun_Atk, Play_Monster_FuShiBianShen, Play_Monster_ZhiLiao, Play_Liquid_hit, Play_WuSeng_Appear, Play_WuSeng_Skill02_XuLi,
        Play_WuSeng_Skill02_Hands_Appare, Play_WuSeng_Skill02_Hands_Atk, Play_WuSeng_Skill02_Hands_Hit, Play_WuSeng_Skill03_Stone_XuLi,
        Stop_WuSeng_Skill03_Stone_XuLi, Play_WuSeng_Skill03_Stone_Atk, Play_WuSeng_Skill01_Fly, Play_WuSeng_Skill01_FlyBack,
        Play_WuSeng_Skill01_Atk, Play_WuSeng_Skill01_Run, Play_WuSeng_BianShen, Play_WuSeng_Skill03_Stone_hit, Play_NiuTouMaMian_Gouzi,
        Play_NiuTou_Appear, Play_NiuTouMaMian_Appear, Play_MaMian_Appear, Play_NiuTou_Disappear, Play_NiuTouMaMian_Disappear,
        Play_NiuTouMamian_Skill01_XuLi, Play_NiuTouMaMian_Skill01_ChainBack, Play_NiuTouMaMian_Skill01_ChainOut, Play_NiuTouMaMian_Skill02_XuLi,
        Play_NiuTouMaMian_Skill02_Fire_Atk, Play_NiuTouMaMian_Skill02_ZhaoHuan, Play_VO_NiutouMamian_Skill01, Play_PanGuan_Appear,
        Play_PanGuan_Skill01_Fire_XuLi, Play_PanGuan_Skill01_Pai_XuLi, Play_PanGuan_Skill01_Pai_ZhaoHuan, Play_PanGuan_Skill01_Fire_Atk,
        Play_PanGuan_Skill02_XuLi, Play_PanGuan_Skill02_Book_Atk, Play_PanGuan_Skill02_Blush, Play_PanGuan_Skill02_Blush_hit,
        Play_PanGuan_Skill03_Seal, Play_QingJianBoss_atk, Play_QingJianBoss_Ball_start, Play_QingJianBoss_Ball_boom, Play_Boss_Shan,
        Play_Monster_Sfx_Born_Fly, Play_YuanGuShouHuZhe_BaJian, Play_YuanGuShouHuZhe_Atk, Play_YuanGuShouHuZhe_KanDi, Play_YuanGuShouHuZhe_Skill,
        Play_YuanGuShouHuZhe_Appare01, Play_YuanGuShouHuZhe_Appare02, Play_YuanGuShouHuZhe_XuLi01, Play_YuanGuShouHuZhe_XuLi_Qiu,
        Play_Boss_Footsteps, Play_YuanGuShouHuZhe_XuLi02, Play_ZhongJianBoss_ChaDi, Play_ZhongJianBoss_XiaSao, Play_ZhongJianBoss_XiaZa,
        Play_ZhongJianBoss_ShangTiao, Play_ZhongJianBoss_ChongCi, Play_ZhongJianBoss_Appear, Play_ZhongJianBoss_Chain_Short,
        Play_ZhongJianBoss_Chain_Long, Play_Vo_Monster_Hit, Play_JianQiPao_Notice, Play_JianQiPao_Boom, Play_ZhongJianBoss_JiSui,
        Play_ZhongJianBoss_ChaJian, Play_Warn_FuWen, Play_ZhongJianBoss_XuLi, Play_ZhongJianBoss_Light, Play_YuanGuShouHuZhe_Appear,
        Play_Vo_Swordmaster_Skill, Play_Swordmaster_Skill01, Play_Swordmaster_XuLi, Play_C302_Boss_JianMing_L, Play_C302_Boss_JianMing_S,
        Play_MingWang_Skill01_JiZhang, Play_MingWang_Skill02_GuangQuan, Play_MingWang_Skill03_FaShe, Play_MingWang_Skill04_ZhuaZi,
        Play_MingWang_Skill05_ZhaoHuan, Play_MingWang_Appear, Play_MingWang_XuLi, Play_VO_MingWang_Skill, Play_MingWang_Disappear,
        Play_Monster_Sfx_Born_Stand, Play_C302_Thunder, Play_C302_ThunderCrack, Play_C2_03_CrowCall, Start_VoulmeFilter_Scenes,
        /// <summary>
        /// Start_ and End_ need no handling of their own, since Post sends the whole name without
        /// reading its prefix. A number beyond the last member has no name: NameOf then logs a
        /// warning and nothing is posted.
        /// </summary>
        End_VoulmeFilter_Scenes, Play_EnergyBall_Ring,
    }

    /// <summary>Sounds of the interface, by the names of their events in the sound banks.</summary>
    public enum UIClickedEvents
    {
        None, Play_UI_Click, Play_UI_Login, Play_UI_Move, Play_UI_Page, Play_UI_Rolling, Play_UI_Choose, Play_UI_Bout, Play_UI_Close,
        Play_UI_Click_State, Play_UI_Set, Play_UI_Choose_Paper, Play_UI_Choose_Small, Play_UI_Timetick, Play_UI_Monster, Play_UI_TanChuang,
        /// <summary>
        /// PLay_UI_Get_JianPo is sent with its capital L, so changing the case only here would
        /// request a different text.
        /// </summary>
        Play_UI_ChuJiJianPo, Play_UI_ChuJiJianPo_Up, Play_UI_Unlock_JianPo, PLay_UI_Get_JianPo, Play_UI_JuHunPan, Play_MiaoZhun,
        Play_UI_Choose_Weapon, Play_UI_JianPo, Play_UI_Remove, Play_UI_FaBao, Play_UI_Error, Play_UI_Pan_Single, Play_UI_Pan_All, Play_UI_Tessary2,
    }

    /// <summary>
    /// The pieces of music, whose names begin with Music_, and the events Play_Music and Stop_Music, which start and stop the
    /// music. Music_none is silence.
    /// </summary>
    public enum BGMusicEvents
    {
        /// <summary>
        /// Play_Music is 0, so an unset field holds it and not Music_none; curMusicMark is
        /// therefore initialized explicitly. SwitchMusic posts Play_Music only while havePlayMusic
        /// is false, and StopMusic clears that flag after posting Stop_Music.
        /// </summary>
        Play_Music, Stop_Music, Music_C1_battle01, Music_C1_battle01_win, Music_C1_battle02, Music_C1_battle02_win, Music_C1_battle03,
        /// <summary>
        /// SwitchMusic derives no piece from another: going from a _first to a _second or _win
        /// piece takes a call with that member.
        /// </summary>
        Music_C1_battle03_win, Music_C1_boss02_first, Music_C1_boss02_second, Music_C1_boss02_win, Music_C1_boss03_first, Music_C1_boss03_second,
        Music_C1_boss03_win, Music_C1_boss04_first, Music_C1_boss04_second, Music_C1_boss04_win, Music_C2_battle01, Music_C2_battle01_win,
        Music_C2_battle02, Music_C2_battle02_win, Music_C2_battle03, Music_C2_battle03_win, Music_C2_boss02_first, Music_C2_boss02_second,
        Music_C2_boss02_win, Music_C2_boss03, Music_C2_boss03_win, Music_C2_boss04, Music_C2_boss04_win, Music_C3_battle01, Music_C3_battle01_win,
        Music_C3_battle02, Music_C3_battle02_win, Music_C3_battle03, Music_C3_battle03_win, Music_C3_boss02_first, Music_C3_boss02_second,
        Music_C3_boss02_win, Music_C4_Final_boss_first, Music_C4_Final_boss_second, Music_C4_Final_boss_third, Music_C4_Final_boss_win,
        Music_C4_battle01, Music_C4_battle01_win, Music_C4_battle02, Music_C4_battle02_win, Music_C4_battle03, Music_C4_battle03_win,
        /// <summary>
        /// Choosing Music_none only changes the state and leaves havePlayMusic true, so the next
        /// piece needs no new Play_Music. getCurMusic also returns it before the first SwitchMusic.
        /// </summary>
        Music_ChapterMain, Music_Defeat, Music_DiziSolo, Music_LandScape, Music_Map, Music_none, Music_Parkour, Music_Parkour_win, Music_RideSword,
        /// <summary>
        /// The caller must choose Music_C2_RideSword itself, since SwitchMusic doesn't look at the
        /// current chapter.
        /// </summary>
        Music_RideSword_win, Music_C2_RideSword, Music_C2_RideSword_win, Music_Story01, Music_Story02, Music_Story02_intro, Music_Postlude,
    }
}
