namespace Vorlane;

/// Details of a place in groups by quality: the group that has the number of the chosen quality is left out. So the first holds what stands
/// in for details where there are none, and the second holds the details.
public sealed class LODLevel : QualityFit
{
    public sealed class LODObjectGroup
    {
        public SceneObject[] GOGroup = [];
    }

    [Authored(Main = true)] readonly LODObjectGroup[] _LodGroups = [];

    protected override void fit(GradeFitData quality)
    {
        for (int i = 0; i < _LodGroups.Length; i++)
            foreach (var detail in _LodGroups[i].GOGroup) detail.Active = i != quality.lod;
    }
}
