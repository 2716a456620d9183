using Vorlane.Painter;

// Paints the pictures of content/pictures/ from their strokes. Run it when art changes, look at them, and commit them.
// dotnet run -c Release --project src/Painter [NAME …]: all of them, or just those of the named studios, or single ones: figures/NAME, props/NAME.
var studios = new Dictionary<string, Action<Pages>>
{
    ["effects"] = EffectPictures.Paint,
    ["figures"] = FigurePictures.Paint,
    ["icon"] = IconPicture.Paint,
    ["interface"] = InterfacePictures.Paint,
    ["props"] = PropPictures.Paint,
    ["strokes"] = StrokePictures.Paint,
    ["swords"] = SwordPictures.Paint,
    ["talismans"] = TalismanPictures.Paint,
};
var pages = new Pages(ContentFolder.Locate(), args);
foreach (var (name, paint) in studios)
    if (args.Length == 0 || args.Any(wanted => wanted.Split('/')[0] == name)) paint(pages);
