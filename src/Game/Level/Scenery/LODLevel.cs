namespace Vorlane;

/// <summary>
/// Switches details of a scene according to the quality. The group whose index is the quality's lod value is hidden, all others are
/// visible. So group 0 holds simple replacements, and group 1 the details that they replace.
/// </summary>
public sealed class LODLevel : QualityFit
{
    public sealed class LODObjectGroup
    {
        public SceneObject[] GOGroup = [];
    }

    [Authored(Main = true)] readonly LODObjectGroup[] _LodGroups = [];

    protected override void applyQuality(GradeFitData quality)
    {
        for (int i = 0; i < _LodGroups.Length; i++)
            foreach (var detail in _LodGroups[i].GOGroup) detail.Active = i != quality.lod;
    }
}
