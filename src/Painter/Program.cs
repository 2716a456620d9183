using Vorlane.Painter;

// Paints the images in content/pictures/. Run it when art changes, look at them, and commit them. dotnet run -c Release --project
// src/Painter [NAME …] takes folders (props) and single images (props/giant-3, figures/dog), and paints everything without a name.
var studios = new Dictionary<string, Action<ImageWriter>>
{
    ["effects"] = EffectImages.Paint,
    ["figures"] = FigureImages.Paint,
    ["icon"] = IconImage.Paint,
    ["interface"] = InterfaceImages.Paint,
    ["props"] = PropImages.Paint,
    ["strokes"] = StrokeImages.Paint,
    ["swords"] = SwordImages.Paint,
    ["talismans"] = TalismanImages.Paint,
};
var pages = new ImageWriter(ContentFolder.Locate(), args);
foreach (var (name, paint) in studios)
    if (args.Length == 0 || args.Any(wanted => wanted.Split('/')[0] == name)) paint(pages);
