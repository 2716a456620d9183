/*
 * Checks that the resource manager loads templates and scenes over frames and reports how each
 * load ended. LoadAsset returns an operation at once, and the game has to run frames before it is
 * done. Requests for the same asset share one operation. A failed load also ends, so callers must
 * look at isSucceed as well as isDone.
 */
using static Vorlane.AssetReference;

namespace Vorlane.Tests;

public sealed class AssetTests
{
    [Fact]
    public void LoadingAnAssetTwiceReturnsTheSameOperation()
    {
        using var game = new TestGame(("templates/lamp", """{ "at": [1, 2] }"""), ("scenes/Next", "{}"));
        var loader = GameResourceManager.instance;
        var lamp = loader.LoadAsset(new(AssetType.asset, SourceType.resources, "lamp"))!;
        int calls = 0;
        // The handler is added after the request and still gets its call, since no load of a
        // template completes before a frame has run.
        lamp.onComplete += _ => calls++;
        Assert.Same(lamp, loader.LoadAsset(new(AssetType.asset, SourceType.resources, "lamp")));
        Assert.True(loader.isLoading);
        game.Frames(1);
        Assert.Equal((1, false, "Load lamp(asset in resources), isDone: True, isSucceed: True"), (calls, loader.isLoading, lamp.ToString()));
        // The template gives only x and y, so z is 0.
        Assert.Equal(new(1, 2, 0), ((Prefab)lamp.resultObject!).Spawn().Position);

        var scene = loader.LoadAsset(new(AssetType.sceneSingle, SourceType.resources, "Next"))!;
        game.Frames(3);
        Assert.Equal((true, "Next"), (scene.isSucceed, game.App.Scenes.Active.Name));
    }

    /// <summary>
    /// The last number is how many frames the load may take to fail. A missing scene needs none:
    /// its operation is already done when it is returned.
    /// </summary>
    [Theory]
    [InlineData(AssetType.asset, "missing", 1)]
    [InlineData(AssetType.asset, "broken", 1)]
    [InlineData(AssetType.sceneSingle, "Missing", 0)] // known at once
    [InlineData(AssetType.sceneSingle, "Broken", 3)]
    public void LoadOfAMissingOrBrokenAssetEndsWithoutSuccess(AssetType type, string name, int frames)
    {
        using var game = new TestGame(("templates/broken", """{ "Brittle": {} }"""), ("scenes/Broken", """{ "Brittle": {} }"""));
        var operation = GameResourceManager.instance.LoadAsset(new(type, SourceType.resources, name))!;
        for (int i = 0; i < frames; i++) game.App.RunFrame();
        game.TakeErrors();
        // The manager must stop reporting that it is loading after a failure too, or whoever waits
        // for it would wait forever.
        Assert.Equal((true, false, false), (operation.isDone, operation.isSucceed, GameResourceManager.instance.isLoading));
    }
}
