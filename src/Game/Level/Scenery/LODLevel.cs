namespace Vorlane;

/// <summary>
/// Hides one group of a scene's objects, depending on the graphics quality: the one whose index is the quality's lod value. All
/// other groups are shown.
/// </summary>
public sealed class LODLevel : QualityAdapter
{
    /// <summary>Objects that are shown and hidden together.</summary>
    public sealed class LODObjectGroup
    {
        /// <summary>The objects of the group.</summary>
        public SceneObject[] GOGroup = [];
    }

    [Authored(Main = true)] readonly LODObjectGroup[] _LodGroups = [];

    /// <summary>Hides the group whose index is quality.lod, and shows all others.</summary>
    protected override void applyQuality(GradeFitData quality)
    {
        for (int i = 0; i < _LodGroups.Length; i++)
            foreach (var detail in _LodGroups[i].GOGroup) detail.Active = i != quality.lod;
    }
}
