/*
 * Keeps the chosen kind and number between draws, and hands both to the game's swordManager only
 * when generate is called.
 */
namespace Vorlane;

/// Lays swords on the ground between two places.
public sealed class testGenerateSword : Trial
{
    [Authored] readonly float xmin = -10, xmax = 10;

    SwordType swordType = SwordType.lightSword;
    int num = 5;

    public override string Says => $"{num} swords of the kind {swordType}\nfall between {xmin} and {xmax}";

    public override void Buttons(Tools tools)
    {
        // Rounds the slider's float to a whole number of swords: 4.6 becomes 5.
        num = (int)MathF.Round(tools.Slider("", num, 1, 30));
        using (tools.Row())
            foreach (var type in (ReadOnlySpan<SwordType>)[SwordType.lightSword, SwordType.heavySword, SwordType.virtualSword])
                if (tools.Button($"{type}")) swordType = type;
        if (tools.Button("generate")) generate();
    }

    public void generate()
    {
        // Needs a running game: with GamePlay.instance null, the next line throws.
        var game = GamePlay.instance!;
        game.swordManager.GenerateGroundSword(swordType, game.terrainBlockManager.getAllTerrainBlocks(), num, xmin, xmax);
    }
}
