namespace Vorlane.Engine;

/// What an instrument is asked to play.
readonly record struct Note(Glide Pitch)
{
    // Pitch is in Hz; of noise it is the middle of its band.
    public float Length { get; init; } = 1;      // how long it is held; what is struck or plucked rings on by itself
    public float Strength { get; init; } = .7f;  // 0 to 1; stronger is also brighter
    public float Vibrato { get; init; } = 1;     // 0 none, 1 as the instrument does it, 2 wide
    public float Pace { get; init; } = 1;        // how quick the vibrato is, beside the instrument's own
    public float Size { get; init; } = 1;        // of the body or throat that sounds
    public bool Tied { get; init; }              // grows out of the tone before it, without a new attack
    public bool Leads { get; init; }             // gives way to the tone after it at once

    public float PitchAt(float time) => Pitch.At(time / Length);
}
