/*
 * Checks tools that prepare content: two that adjust cloud objects and their materials, the check
 * of layer names in a camera's mask, and the tracing of pixel outlines. The cloud tests build
 * small scenes in which several objects use one material, because a change to it affects each of
 * them. The game is loaded with a template that misspells the layer "Common", which the mask test
 * needs.
 */
namespace Vorlane.Tests;

public sealed class EditorHelperTests : IDisposable
{
    readonly TestGame game = new(
        ("tables/LayerTable", """{ "LayerTable": { "Meets": { "Common": [] } } }"""),
        ("templates/eye", """{ "Camera": { "sees": ["Comon"] } }"""));

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Tiling and offset are the vertical parts of their vectors.
    /// </summary>
    static Material Clouds(float tiling, float offset) =>
        new() { Shader = new("SH/CloudLight"), Vectors = { ["_CloudTilling"] = [1, tiling], ["_CloudOffsetAll"] = [0, offset] } };

    // Both clouds are corrected, but the material that they share is changed only once.
    [Fact]
    public void CloudMaterialsAreUnifiedWithoutChangingTheirLook()
    {
        var shared = Clouds(1.4f, .3f);
        var sky = game.Add();
        foreach (string name in (string[])["First", "Second"])
        {
            var cloud = new SceneObject(name, sky) { LocalPosition = new(5, 10, 0), LocalScale = new(1, 3) };
            cloud.Add(new Particles { Material = shared });
        }
        new SetMaterialEditor().SetAllCloud(sky);
        foreach (var cloud in sky.Children)
        {
            // Height and tiling are both halved, from 3 to 1.5 and from 1.4 to .7. The pattern per
            // unit of height stays the same: 1.4 / 3 = .7 / 1.5.
            Assert.Equal(1.5f, cloud.LocalScale.Y, 1e-4f);
            Assert.Equal(9.8f, cloud.Position2D.Y, 1e-4f);
        }
        Assert.Equal((.7f, .5f), (shared.Values.GetVector("_CloudTilling").Y, shared.Values.GetVector("_CloudOffsetAll").Y));
    }

    // Each cloud has its own offset afterwards, though they share a material.
    [Fact]
    public void DenseCloudsGrowAndKeepTheirOwnOffsets()
    {
        var shared = new Material { Shader = new("SH/Cloud"), Vectors = { ["_CloudTilling"] = [1, 1.5f], ["_CloudOffsetAll"] = [.4f, 0] } };
        var sky = game.Add();
        sky.Add(new Particles { Material = shared });
        sky.LocalScale = new(1, 100);
        new SceneObject("Below", sky) { LocalScale = new(1, 200) }.Add(new Particles { Material = shared });
        List<SceneObject> clouds = [];
        changeParam.FindAllCloudObject(sky, clouds);
        // The call fills the list with the parent before its child. The height of 100 becomes 75,
        // and that of 200 becomes 300.
        Assert.Equal([75, 300], clouds.Select(cloud => cloud.LocalScale.Y));
        // The offset is read from the values of each object and not from the material, so one
        // cloud can change without the other.
        Assert.All(clouds, cloud => Assert.Equal(.4f, cloud.Get<Particles>()!.Values.GetVector("_CloudOffsetA").X));
    }

    [Fact]
    public void UnknownLayerInACameraMaskIsReported()
    {
        // Loading the template is enough to have its mask checked. The error is expected and is
        // taken afterwards.
        game.App.Content.FindPrefab("eye");
        Assert.Contains(game.Messages, message => message.Text.Contains("there is no layer 'Comon' (did you mean 'Common'?)"));
        game.TakeErrors();
    }

    // A disc of 20 pixels in an image of 40, and a single pixel.
    [Fact]
    public void PixelOutlineHasFewCornersAndFollowsTheImage()
    {
        // Adding .5 measures from the centre of a pixel. The pixel at (2, 2) touches nothing else
        // and so gives the second loop.
        var outline = new PixelOutline(40, 40, (x, y) => Vector2.Distance(new(x + .5f, y + .5f), new(20, 20)) < 10 || (x, y) == (2, 2));
        var loops = outline.Trace();
        Assert.Equal(2, loops.Count);
        // The disc is the loop with the larger area. Simplified, it has 4 to 12 corners, each
        // within 1.5 of the true radius of 10.
        var disc = PixelOutline.Simplify(loops.MaxBy(PixelOutline.SignedArea)!, 2);
        Assert.InRange(disc.Length, 4, 12);
        Assert.All(disc, corner => Assert.Equal(10, Vector2.Distance(corner, new(20, 20)), 1.5f));
        Assert.True(PixelOutline.SignedArea(PixelOutline.Shrink(disc, 1)) < PixelOutline.SignedArea(disc));
    }
}
