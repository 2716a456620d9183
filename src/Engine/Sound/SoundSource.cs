namespace Vorlane.Engine;

/// The name of a sound event.
public sealed class SoundKey(string key) : Asset(key)
{
    public override string Folder => "sounds";
    public override IEnumerable<string> Keys(Library library) => library.Sounds.EventNames;
    public override string? FaultIn(Library library) => library.Sounds.IsEvent(Key) ? null : Missing(library);
}

/// Posts a sound on its object whenever it is switched on; one that would never end stops when it is switched off.
public sealed class SoundSource : Component
{
    [Authored(Main = true)] SoundKey play = null!;

    protected override void OnEnabled() => App.Current.Sound.Post(play.Key, Object);
}
