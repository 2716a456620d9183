namespace Vorlane;

/// <summary>Generates swords on the ground between two x coordinates.</summary>
public sealed class testGenerateSword : Trial, IGizmos
{
    [Authored] readonly float xmin = -10, xmax = 10;

    SwordType swordType = SwordType.lightSword;
    int num = 5;

    public override string StatusText => $"{num} of the kind {swordType}\nfall between the red lines of F3, F3";

    public override void Buttons(ImmediateGui gui)
    {
        num = (int)MathF.Round(gui.Slider("How many", num, 1, 30));
        using (gui.Row())
            foreach (var type in (ReadOnlySpan<SwordType>)[SwordType.lightSword, SwordType.heavySword, SwordType.virtualSword])
                if (gui.Button($"{type}")) swordType = type;
        if (gui.Button("generate")) generate();
    }

    public void DrawGizmos()
    {
        foreach (float x in (ReadOnlySpan<float>)[xmin, xmax]) ZGizmos.DrawLine(new(x, -20), new(x, 20), new(1, 0, 0));
    }

    public void generate()
    {
        var game = GamePlay.instance!;
        game.swordManager.GenerateGroundSword(swordType, game.terrainBlockManager.getAllTerrainBlocks(), num, xmin, xmax);
    }
}
