namespace Vorlane;

/// Gives one material to all sprites below, but not to those that belong to particles.
public sealed class ChangeMaterial : Component
{
    [Authored(Main = true)] readonly Material newMaterial = null!;

    protected override void Wake()
    {
        foreach (var sprite in Object.GetAllInChildren<Sprite>(withInactive: true))
            if (sprite.Get<Particles>() is null) sprite.Material = newMaterial;
    }
}
