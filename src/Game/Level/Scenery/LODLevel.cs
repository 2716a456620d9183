namespace Vorlane;

/// <summary>
/// Hides details of the scenery that the chosen graphics quality leaves out. For each lod value of the quality, there is a group
/// of objects to hide: the group with that index. All other groups are shown.
/// </summary>
public sealed class LODLevel : QualityAdapter
{
    /// <summary>
    /// Objects to hide at one level of detail: when the quality's lod value is the index of this group. At all other levels they
    /// are shown.
    /// </summary>
    public sealed class LODObjectGroup
    {
        /// <summary>The objects to hide.</summary>
        public SceneObject[] GOGroup = [];
    }

    [Authored(Main = true)] readonly LODObjectGroup[] _LodGroups = [];

    /// <summary>Hides the objects that this quality leaves out: the group whose index is quality.lod. Shows all others.</summary>
    protected override void applyQuality(GradeFitData quality)
    {
        for (int i = 0; i < _LodGroups.Length; i++)
            foreach (var detail in _LodGroups[i].GOGroup) detail.Active = i != quality.lod;
    }
}
