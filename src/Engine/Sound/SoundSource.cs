namespace Vorlane.Engine;

/// <summary>The name of a sound event.</summary>
public sealed class SoundKey(string key) : Asset(key)
{
    public override string Folder => "sounds";
    public override IEnumerable<string> Keys(ContentLibrary library) => library.Sounds.EventNames;
    public override string? FindError(ContentLibrary library) => library.Sounds.IsEvent(Key) ? null : Missing(library);
}

/// <summary>Plays a sound on its object each time this component is enabled. A loop ends when the object is deactivated.</summary>
public sealed class SoundSource : Component
{
    [Authored(Main = true)] SoundKey play = null!;

    protected override void OnEnabled() => App.Current.Sound.Post(play.Key, Object);
}
