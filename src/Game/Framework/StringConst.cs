namespace Vorlane;

/// <summary>Names of layers, scenes and fields that code looks up by text.</summary>
public static class StringConst
{
    /// <summary>Names of the fields of an actor that hold its parts. The developers' Inspector shows only the class of each part.</summary>
    public static class PropertyName
    {
        /// <summary>
        /// Fields that hold the parts of an actor: its movement (MOVE), collisions (COLLIDE), visuals (SKIN), health bar (HP_BAR)
        /// and reactions (REACT).
        /// </summary>
        public const string MOVE = "moveAbility", COLLIDE = "colliJudgeAbility", SKIN = "_skin", HP_BAR = "_healthBar", REACT = "reactAbility";
    }

    /// <summary>Names of layers. LayerTable.json says which of them collide and which cameras show them.</summary>
    public static class LayerConst
    {
        /// <summary>
        /// Layers of figures, weapons and mechanisms (COMMON), of the ground (TERRAIN), of swords (SWORD), and of the extra
        /// colliders by which swords hit each other (SWORD_TO_SWORD).
        /// </summary>
        public const string COMMON = "Common", TERRAIN = "TerrainBlock", SWORD = "Sword", SWORD_TO_SWORD = "SwordToSword";

        /// <summary>
        /// Layers of solid ground and solid sword tips (TERRAIN_SWORD_RIG), of areas that only detect others (DETECTION), and of
        /// images behind (BG) and in front of (PRE_BG) the figures.
        /// </summary>
        public const string TERRAIN_SWORD_RIG = "Rigid", DETECTION = "Detection", BG = "BG", PRE_BG = "PreBG";

        /// <summary>
        /// Layers of the surface on which actors walk, which only rays find (VTB), of wind areas (REACT), and of the grass that
        /// they move (ELEMENT).
        /// </summary>
        public const string VTB = "VirtualTerrainBlock", REACT = "ReactSystem", ELEMENT = "Element";
    }

    /// <summary>Names of the story's scenes in their order. The first one is the hub.</summary>
    public static class ChapterSceneName
    {
        static readonly string[] all = ["Hall", "1_Guide", "2_NormalSword", "3_HeavySword", "4_Final"];

        /// <summary>Returns the name of the scene with this index, 0 for the hub. Empty if the index is too high.</summary>
        public static string getSceneNameByIdx(int i) => i < all.Length ? all[i] : "";

        /// <summary>Returns the number of scenes, including the hub.</summary>
        public static int getTotalSceneCount() => all.Length;

        /// <summary>Returns the name of the scene after this one. Empty after the last scene and for unknown names.</summary>
        public static string getNextSceneName(string name)
        {
            int index = Array.IndexOf(all, name);
            return index < 0 || index == all.Length - 1 ? "" : all[index + 1];
        }
    }
}
