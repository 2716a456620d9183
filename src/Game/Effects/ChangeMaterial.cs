namespace Vorlane;

/// <summary>Replaces the material of all sprites on the object and below it, except on objects that emit particles.</summary>
public sealed class ChangeMaterial : Component
{
    [Authored(Main = true)] readonly Material newMaterial = null!;

    /// <summary>Replaces the materials.</summary>
    protected override void Wake()
    {
        foreach (var sprite in Object.GetAllInChildren<Sprite>(withInactive: true))
            if (sprite.Get<Particles>() is null) sprite.Material = newMaterial;
    }
}
