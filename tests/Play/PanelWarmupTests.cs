using static Vorlane.UIPanelType;

namespace Vorlane.Tests;

/// <summary>Tests that text, images and all else that a panel of the hub needs are rendered while the logos are shown.</summary>
public sealed class PanelWarmupTests
{
    const long FewLetters = 8000;

    /// <summary>Counts the pixels that are uploaded.</summary>
    sealed class UploadCounter() : NullRenderer(1280, 720)
    {
        public long Painted { get; set; }

        public override void Upload(Texture texture, int page, int x, int y, int width, int height, ReadOnlySpan<uint> pixels) =>
            Painted += pixels.Length;
    }

    [Fact]
    public void HubPanelsAreReadyBeforeTheyAreOpened()
    {
        var easel = new UploadCounter { IsHeadless = false };
        using var run = new GameSession(LaunchOptions.Parse(), new Platform { Renderer = easel });
        for (int i = 0; i < 3000 && UIPanelManager.Instance?.IsOpen(StartPanel) != true; i++) run.RunFrame();
        do run.Draw(); while (!run.App.Graphics.PanelWarmup.IsDone);
        while (!run.App.Graphics.Atlas.IsReady) run.Draw(); // images are read on another thread, a few at a time
        UserDataManager.Instance.LoadLocalOnly();
        foreach (var type in (ReadOnlySpan<UIPanelType>)[Setting, CustomGraphic, CustomHelp, ChapterSelect, CommonTips, SetTouchViewScale])
        {
            easel.Painted = 0;
            UIPanelManager.Instance!.Push(type);
            Assert.True(UIPanelManager.Instance.IsOpen(type)); // the panel opens without delay
            run.RunFrame();
            run.Draw();
            Assert.InRange(easel.Painted, 0, FewLetters); // such as a number that is known only now
        }
    }

    [Fact]
    public void EnemyImagesAreReadyBeforeAScriptSpawnsThem()
    {
        const int muchLessThanASheet = 100_000;
        var easel = new UploadCounter { IsHeadless = false };
        using var run = new GameSession(new LaunchOptions { Scene = "3_TowerTrans" }, new Platform { Renderer = easel });
        // In the first two seconds the ground, the level's name, and panels that are prepared are rendered.
        for (int played = 0; played < 120 || run.App.Graphics is not { Atlas.IsReady: true, PanelWarmup.IsDone: true };)
        {
            run.RunFrame();
            run.Draw();
            if (GamePlay.instance?.isInPlayState() == true) played++;
        }
        easel.Painted = 0;
        foreach (var kind in (ReadOnlySpan<EnemyType>)[EnemyType.MeleeDogVariant, EnemyType.meleeWarriorGhost, EnemyType.Drummer])
            GamePlay.instance!.enemyManager.generateEnemy(kind, GamePlay.instance.hero!.getFootPos());
        run.RunFrame();
        run.Draw();
        Assert.InRange(easel.Painted, 0, muchLessThanASheet);
    }
}
