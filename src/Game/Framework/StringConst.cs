namespace Vorlane;

/// <summary>Names of layers, scenes and fields that code looks up by text.</summary>
public static class StringConst
{
    /// <summary>Names of the fields of an actor that hold its parts, for the developers' Inspector.</summary>
    public static class PropertyName
    {
        /// <summary>
        /// Names of the C# fields in which an actor keeps its parts: its movement (MOVE), collisions (COLLIDE), visuals (SKIN),
        /// health bar (HP_BAR) and reactions (REACT).
        /// </summary>
        public const string MOVE = "moveAbility", COLLIDE = "colliJudgeAbility", SKIN = "_skin", HP_BAR = "_healthBar", REACT = "reactAbility";
    }

    /// <summary>Names of the layers that decide with what an object collides and which cameras show it. LayerTable.json defines them.</summary>
    public static class LayerConst
    {
        /// <summary>
        /// What is on these layers. COMMON: figures, weapons and mechanisms. TERRAIN: the ground. SWORD: swords. SWORD_TO_SWORD:
        /// extra colliders by which swords hit each other.
        /// </summary>
        public const string COMMON = "Common", TERRAIN = "TerrainBlock", SWORD = "Sword", SWORD_TO_SWORD = "SwordToSword";

        /// <summary>
        /// What is on these layers. TERRAIN_SWORD_RIG: solid ground and solid sword tips. DETECTION: areas that only detect
        /// others. BG: images behind the figures. PRE_BG: despite its name, images in front of the figures.
        /// </summary>
        public const string TERRAIN_SWORD_RIG = "Rigid", DETECTION = "Detection", BG = "BG", PRE_BG = "PreBG";

        /// <summary>
        /// What is on these layers. VTB (virtual terrain block): the surface on which actors walk, which only ray casts find.
        /// REACT: areas with wind, to which grass reacts. ELEMENT: this grass.
        /// </summary>
        public const string VTB = "VirtualTerrainBlock", REACT = "ReactSystem", ELEMENT = "Element";
    }

    /// <summary>Names of the story's scenes in their order. The first one is the hub.</summary>
    public static class ChapterSceneName
    {
        static readonly string[] all = ["Hall", "1_Guide", "2_NormalSword", "3_HeavySword", "4_Final"];

        /// <summary>
        /// Returns the name of the scene with this index, 0 for the hub. Empty if the index is too high. Throws if the index is
        /// negative.
        /// </summary>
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
