namespace Vorlane;

public static class StringConst
{
    /// <summary>Names of an actor's fields that developers' tools show.</summary>
    public static class PropertyName
    {
        public const string MOVE = "moveAbility", COLLIDE = "colliJudgeAbility", SKIN = "_skin", HP_BAR = "_healthBar", REACT = "reactAbility";
    }

    /// <summary>Names of layers. LayerTable.json says which of them collide and which cameras show them.</summary>
    public static class LayerConst
    {
        public const string COMMON = "Common", TERRAIN = "TerrainBlock", SWORD = "Sword", SWORD_TO_SWORD = "SwordToSword";
        public const string TERRAIN_SWORD_RIG = "Rigid", DETECTION = "Detection", BG = "BG", PRE_BG = "PreBG";
        public const string VTB = "VirtualTerrainBlock", REACT = "ReactSystem", ELEMENT = "Element";
    }

    /// <summary>Names of the story's scenes in their order. The first one is the hub.</summary>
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
