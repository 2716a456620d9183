namespace Vorlane;

public static class StringConst
{
    /// What actors are made of, for developers' tools that look into them.
    public static class PropertyName
    {
        public const string MOVE = "moveAbility", COLLIDE = "colliJudgeAbility", SKIN = "_skin", HP_BAR = "_healthBar", REACT = "reactAbility";
    }

    /// Who meets whom, and which camera sees what. They stand in LayerTable.json.
    public static class LayerConst
    {
        public const string COMMON = "Common", TERRAIN = "TerrainBlock", SWORD = "Sword", SWORD_TO_SWORD = "SwordToSword";
        public const string TERRAIN_SWORD_RIG = "Rigid", DETECTION = "Detection", BG = "BG", PRE_BG = "PreBG";
        public const string VTB = "VirtualTerrainBlock", REACT = "ReactSystem", ELEMENT = "Element";
    }

    /// The scenes in the order of play. The first is the hub.
    public static class ChapterSceneName
    {
        static readonly string[] all = ["Hall", "1_Guide", "2_NormalSword", "3_HeavySword", "4_Final"];

        public static string getSceneNameByIdx(int i) => i < all.Length ? all[i] : "";
        public static int getTotalSceneCount() => all.Length;

        public static string getNextSceneName(string name)
        {
            int index = Array.IndexOf(all, name);
            return index < 0 || index == all.Length - 1 ? "" : all[index + 1];
        }
    }
}
