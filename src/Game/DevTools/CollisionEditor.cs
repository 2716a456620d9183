namespace Vorlane;

/// <summary>
/// Shows a table of which collider types react to which others in the running level. A click on a cell changes whether the type
/// of its row reacts to that of its column, but not the reverse. Nothing is saved: log the table and copy it into content by
/// hand.
/// </summary>
public sealed class CollisionEditor
{
    const float NameWidth = 210, CellWidth = 84, RowHeight = 27, Size = 15;

    static readonly string[] kinds = Enum.GetNames<ColliderType>();
    static readonly string[] heads = [.. kinds.Select(shorten)];

    bool isShowing;

    // Returns the first six letters, or the first three of both words, so that all names differ.
    static string shorten(string kind)
    {
        int second = kind.AsSpan().IndexOfAnyInRange('A', 'Z');
        return second < 0 ? kind[..Math.Min(kind.Length, 6)] : kind[..3] + kind[second..(second + 3)];
    }

    /// <summary>Opens or closes the editor.</summary>
    public void Toggle() => isShowing = !isShowing;

    /// <summary>Draws the editor and handles clicks. Returns false, without drawing anything, while it is closed or no level is running.</summary>
    public bool Draw(ImmediateGui gui)
    {
        if (!isShowing || GamePlay.instance?.collisionManager?.config is not { } config) return false;
        float before = gui.Size;
        gui.Size = Size;
        using (gui.Area(40, 96, 1840))
        {
            using (gui.Row())
            {
                if (gui.Button("back", NameWidth)) isShowing = false;
                foreach (string head in heads) gui.Button(head, CellWidth);
            }
            for (int row = 0; row < kinds.Length; row++) drawRow(gui, config, row);
            if (gui.Button("log", NameWidth)) App.Current.Journal.Info(config.ToString());
        }
        gui.Size = before;
        return true;
    }

    static void drawRow(ImmediateGui gui, CollisionConfig config, int row)
    {
        using (gui.Row())
        {
            gui.Button(kinds[row], NameWidth, RowHeight);
            for (int col = 0; col < kinds.Length; col++)
                if (gui.Button(config[row, col] ? "X" : "", CellWidth, RowHeight)) config[row, col] = !config[row, col];
        }
    }
}
