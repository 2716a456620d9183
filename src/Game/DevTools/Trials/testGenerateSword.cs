namespace Vorlane;

/// <summary>Creates swords that lie on the ground, at random between two x coordinates, but only in view.</summary>
public sealed class testGenerateSword : Trial, IGizmos
{
    [Authored] readonly float xmin = -10, xmax = 10;

    SwordType swordType = SwordType.lightSword;
    int num = 5;

    /// <summary>The number and type of the swords, and where they will lie.</summary>
    public override string StatusText => $"{num} swords of the type {swordType}, between\nthe red lines that F3 shows (press it twice)";

    /// <summary>Draws the controls for number and type of the swords, and the button that creates them.</summary>
    public override void Buttons(ImmediateGui gui)
    {
        num = (int)MathF.Round(gui.Slider("Number", num, 1, 30));
        using (gui.Row())
            foreach (var type in (ReadOnlySpan<SwordType>)[SwordType.lightSword, SwordType.heavySword, SwordType.virtualSword])
                if (gui.Button($"{type}")) swordType = type;
        if (gui.Button("generate")) generate();
    }

    /// <summary>Draws a red line at each of the two x coordinates.</summary>
    public void DrawGizmos()
    {
        foreach (float x in (ReadOnlySpan<float>)[xmin, xmax]) ZGizmos.DrawLine(new(x, -20), new(x, 20), new(1, 0, 0));
    }

    /// <summary>Creates the swords.</summary>
    public void generate()
    {
        var game = GamePlay.instance!;
        game.swordManager.GenerateGroundSword(swordType, game.terrainBlockManager.getAllTerrainBlocks(), num, xmin, xmax);
    }
}
