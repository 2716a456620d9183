namespace Vorlane.Engine;

/// <summary>Refers to a sound event by its name.</summary>
public sealed class SoundKey(string key) : Asset(key)
{
    /// <summary>The folder in content/ with the files of sounds.</summary>
    public override string Folder => "sounds";

    /// <summary>Returns the names of all sound events.</summary>
    public override IEnumerable<string> Keys(ContentLibrary library) => library.Sounds.EventNames;

    /// <summary>Returns an error message if there is no sound event of this name, otherwise null.</summary>
    public override string? FindError(ContentLibrary library) => library.Sounds.IsEvent(Key) ? null : DescribeMissing(library);
}

/// <summary>
/// Plays a sound event, which content names, on its object each time this component is enabled. A loop ends when the object is
/// deactivated.
/// </summary>
public sealed class SoundSource : Component
{
    [Authored(Main = true)] SoundKey play = null!;

    /// <summary>Starts the sound.</summary>
    protected override void OnEnabled() => App.Current.Sound.Post(play.Key, Object);
}
