namespace Vorlane.Painter;

/// Wet ink: what somebody was made of, thrown at the paper, running down it, and on the ground.
static partial class EffectPictures
{
    static readonly Brush wet = new() { Ink = 4, Cover = .01f, Rim = 0, Wobble = .12f, Soft = .06f };

    /// Somebody's ink, thrown to the right by the last blow: one black heart as high as a body, which opens into long tongues. All follow one
    /// sweep of the arm, and a few drops of very different sizes fly on ahead of them.
    static PropCanvas Burst(int seed)
    {
        var paper = Paper(200, 140, 100);
        var (curl, tongues, drops) = throws[seed - 1];
        paper.Pour([.. tongues.Select(Tongue), .. drops.Select(Drop)], 5, 4);
        paper.Canvas.CutFree(1.6f);
        foreach (var (aside, thick) in new[] { (-.8f, 10f), (0, 16), (.7f, 12) }) // the hairs of the brush behind it
            paper.Stroke([On(aside * 1.7f, -194, thick * .5f), On(aside * 1.5f, -120, thick), On(aside, 0, thick)],
                wet with { DryStart = .85f, Dry = 0, Bristle = 3, Seed = seed + aside });
        return paper;

        Dab[] Tongue((float Aside, float From, float To, float Thick) one)
        {
            return [At(0, .02f), At(.18f, .4f), At(.36f, 1), At(.5f, .66f), At(.64f, .32f), At(.82f, .16f), At(.96f, .14f), At(1, .02f)];

            Dab At(float part, float pressed) => On(one.Aside, float.Lerp(one.From, one.To, part), one.Thick * pressed);
        }

        Dab[] Drop((float Aside, float At, float Size) one) =>
            [On(one.Aside, one.At - one.Size * 6, 0), On(one.Aside, one.At - one.Size * 2, one.Size * .5f), On(one.Aside, one.At, one.Size)];

        Dab On(float aside, float x, float half)
        {
            float way = (x + 200) / 400;
            return (x, aside * (22 + 104 * way * way) + curl * (4 * way * (1 - way) - .7f), half);
        }
    }

    /// Of each burst how far it curls, its tongues (how far to the side, from where to where, how thick) and its drops (aside, where, how large).
    static readonly (float Curl, (float, float, float, float)[] Tongues, (float, float, float)[] Drops)[] throws =
    [
        (50, [(-.1f, -150, 192, 30), (.42f, -120, 96, 20), (.8f, -130, 172, 15), (-.62f, -104, 138, 16), (-1.1f, -110, 60, 9), (-1.5f, -90, 110, 7)],
            [(.34f, 164, 9), (-.4f, 186, 3), (-.95f, 152, 5), (1.25f, 96, 5), (1.05f, 190, 2.5f)]),
        (-46, [(.1f, -140, 120, 26), (-.4f, -150, 194, 22), (.55f, -130, 176, 18), (-.95f, -110, 76, 14), (1.1f, -100, 90, 9), (-1.4f, -100, 142, 7)],
            [(.14f, 180, 5), (-.8f, 150, 9), (.92f, 168, 3), (1.4f, 120, 5.5f), (-1.1f, 184, 2.5f)]),
        (16, [(-.2f, -150, 116, 26), (.2f, -130, 194, 22), (-.7f, -130, 178, 17), (.72f, -110, 84, 16), (1.3f, -110, 150, 8), (-1.3f, -90, 58, 9)],
            [(-.24f, 170, 9), (.75f, 140, 4), (-1.15f, 134, 6), (.9f, 186, 3)]),
    ];

    /// What has fallen to the ground, seen aslant: one pool with a smooth border, thin arms that ran out of it to both sides, and a few flat drops.
    static PropCanvas Stain(int seed)
    {
        var dice = new Dice((uint)seed * 331);
        var paper = new PropCanvas(520, 40, 40, 72);
        var pools = new List<Dab[]>();
        float lean = dice.Range(-30f, 30);
        for (int i = 0; i < 4; i++) Lie(lean + dice.Range(-40f, 40), i * 7 - 11, dice.Range(60f, 110), dice.Range(5f, 8));
        for (int i = 0; i < 5; i++) Lie((i % 2 * 2 - 1) * dice.Range(90f, 150), dice.Range(-12f, 9), dice.Range(40f, 80), dice.Range(1.2f, 2.6f));
        for (int i = 0; i < 6; i++) Lie((i % 2 * 2 - 1) * dice.Range(170f, 235), dice.Range(-16f, 12), dice.Range(3f, 16), dice.Range(1f, 2.6f));
        paper.Pour(pools, 2, 4);
        paper.Lift([(lean - 46, 5, .2f), (lean - 6, 6, 1.4f), (lean + 42, 5, .2f)]); // it is wet: the sky lies in it
        return paper;

        void Lie(float x, float y, float reach, float thick) => // far broader than high, and nearly pointed to both sides
            pools.Add([(x - reach, y, thick * .1f), (x - reach * .5f, y, thick * .8f), (x, y, thick), (x + reach * .5f, y, thick * .8f),
                (x + reach, y, thick * .1f)]);
    }
}
