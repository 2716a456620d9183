using static Vorlane.SoundController;
using static Vorlane.SoundController.BGMusicEvents;
using FightBGMType = Vorlane.LevelBoundaryTask.FightBGMType;

namespace Vorlane;

/// <summary>Selects the music for each section of a level.</summary>
static class LevelMusic
{
    static readonly int[] firstThree = [1, 2, 3], all = [1, 2, 3, 4];

    /// <summary>Returns the music for a fight in this chapter. Some types choose randomly.</summary>
    public static BGMusicEvents Fight(FightBGMType type, ChapterType chapter) => type switch
    {
        FightBGMType.level1 or FightBGMType.level2 or FightBGMType.level3 =>
            Battle(chapter == ChapterType.None ? Pick(all) : (int)chapter + 1, (int)type + 1),
        FightBGMType.randomLevel when chapter < ChapterType.Chapter04 => Battle((int)chapter + 1, Pick(firstThree)),
        FightBGMType.randomLevel => Battle(Pick(all), Pick([2, 3])),
        FightBGMType.yujian => chapter == ChapterType.Chapter01 ? Music_RideSword : Music_C2_RideSword,
        FightBGMType.lightSwordBoss => Music_C1_boss02_first,
        FightBGMType.heavySwordBoss => Music_C1_boss03_first,
        FightBGMType.ancientSwordBoss => Music_C1_boss04_first,
        FightBGMType.monkBoss => Music_C2_boss02_first,
        FightBGMType.bullHorseBoss => Music_C2_boss03,
        FightBGMType.judgeBoss => Music_C2_boss04,
        FightBGMType.heroManBoss => Music_C3_boss02_first,
        FightBGMType.godBoss => Music_C4_Final_boss_first,
        _ => Music_none,
    };

    static int Pick(int[] choices) => App.Current.CosmeticRandom.Pick(choices);
    static BGMusicEvents Battle(int chapter, int number) => Enum.Parse<BGMusicEvents>($"Music_C{chapter}_battle0{number}");

    /// <summary>Returns the music for an obstacle course in this scene.</summary>
    public static BGMusicEvents Parkour(string scene) => scene is "3_GhostSuburb" or "5_TowerHuoFly" ? Music_C2_RideSword : Music_Parkour;

    /// <summary>Returns the music for a story scene.</summary>
    public static BGMusicEvents Plot(LevelBoundaryTask.PlotBGMType type) => type switch
    {
        LevelBoundaryTask.PlotBGMType.C1_normal => Music_Story01,
        LevelBoundaryTask.PlotBGMType.C1_last => Music_Story02,
        LevelBoundaryTask.PlotBGMType.C1_Gate => Music_Story02_intro,
        _ => Music_LandScape,
    };

    /// <summary>
    /// Returns the short closing piece that follows the music playing now, or Music_none. Bosses have one only for their last
    /// phase.
    /// </summary>
    public static BGMusicEvents Closing(BGMusicEvents playing) => playing switch
    {
        Music_C1_boss02_second => Music_C1_boss02_win,
        Music_C1_boss03_second => Music_C1_boss03_win,
        Music_C1_boss04_second => Music_C1_boss04_win,
        Music_C2_boss02_second => Music_C2_boss02_win,
        Music_C4_Final_boss_third => Music_C4_Final_boss_win,
        _ => Enum.TryParse(playing + "_win", out BGMusicEvents close) ? close : Music_none,
    };
}
