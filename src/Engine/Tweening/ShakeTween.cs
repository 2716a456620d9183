namespace Vorlane.Engine;

/// Throws an object about its place and brings it back there.
sealed class ShakeTween(SceneObject made, Vector2 strength, float seconds, int vibrato, float randomness, bool fadeOut)
    : Tween(made, seconds)
{
    readonly SceneObject made = made;
    readonly Vector2[] offsets = new Vector2[Math.Max(2, (int)(vibrato * seconds)) + 1]; // the first and the last are no offset
    Vector2 shown;

    /// Each swing goes roughly to the other side of the last one. What is shaken may hit something: play's dice are used.
    protected override void Begin()
    {
        var dice = App.Current.Random;
        float angle = dice.Range(0f, 360f);
        for (int i = 1; i < offsets.Length - 1; i++)
        {
            angle += 180 + dice.Range(-randomness, randomness);
            var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
            offsets[i] = strength * new Vector2(cos, sin) * (fadeOut ? 1 - i / (offsets.Length - 1f) : 1);
        }
    }

    protected override void Show(float part)
    {
        float swing = part * (offsets.Length - 1);
        int from = Math.Min((int)swing, offsets.Length - 2);
        var offset = Vector2.Lerp(offsets[from], offsets[from + 1], Eased(swing - from));
        made.LocalPosition += new Vector3(offset - shown, 0); // others may shake or move it too
        shown = offset;
    }
}
