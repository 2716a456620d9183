using Korra;

namespace Vorlane.Tests;

/// <summary>Tests what the game service stores for an account besides its save.</summary>
public sealed class GameServiceTests : IDisposable
{
    readonly TestGame game = new();
    readonly List<string> told = [];

    static ProfileService Profiles => ProfileService.Instance;
    static ExtendService Extend => ExtendService.Instance;

    public GameServiceTests()
    {
        SDKController.Instance.StartRoutine(SDKController.Instance.coUserLogin(false, "Guest"));
        game.Frames(20);
    }

    public void Dispose() => game.Dispose();

    string[] Told()
    {
        game.Frames(20);
        string[] all = [.. told];
        told.Clear();
        return all;
    }

    [Fact]
    public void AccountCanUploadListDownloadAndRemoveProfiles()
    {
        Profiles.UploadProfileEvent += answer => told.Add($"up {answer.Result.ErrorCode}");
        Profiles.SyncProfileProgressEvent += progress => told.Add($"{progress.Complete} of {progress.Target}");
        Profiles.DownloadProfileEvent += answer => told.Add($"down {answer.Result.ErrorCode}");
        Profiles.RemoveProfileEvent += answer => told.Add($"away {answer.Result.ErrorCode}");
        Profiles.GetProfilesEvent += answer => told.AddRange(answer.Profiles.Select(profile => $"{profile.Index}: {profile.FileSize}"));
        var files = game.App.Platform.Storage;
        files.Write("replay", "剑");
        Profiles.UploadProfile(7, "replay");
        Profiles.UploadProfile(8, "missing");
        Profiles.GetProfiles();
        Profiles.DownloadProfile(7, "copy");
        Assert.Equal(["3 of 3", "up Success", "up InvalidArgument", "7: 3", "3 of 3", "down Success"], Told());
        Assert.Equal("剑", files.Read("copy"));
        Profiles.RemoveProfile(7);
        Profiles.DownloadProfile(7, "copy");
        Profiles.GetProfiles();
        Assert.Equal(["away Success", "down KorraProfileIndexNotExists"], Told());
    }

    [Fact]
    public void AccountHasOneVotePerSet()
    {
        List<VoteResponse> answers = [];
        Extend.VoteEvent += answer =>
        {
            answers.Add(answer);
            told.Add($"{answer.set_id}: {answer.vote_id} {answer.Result.ErrorCode}");
        };
        Extend.GetVoteResultEvent += answer => told.AddRange(answer.vote_items.Select(item => $"{item.count} for {item.vote_id}"));
        Extend.Vote(3, null);
        Extend.Vote(4, "changed my mind");
        Extend.Vote(4, null, 1);
        Extend.GetVoteResult();
        Assert.Equal(["0: 3 Success", "0: 4 KorraVResult_ALREADY_VOTE", "1: 4 Success", "1 for 3"], Told());
        Assert.Same(answers[0], answers[2]); // the same object is filled again

        var account = new KorraAccountInfo();
        Assert.True(Extend.GetRecord(ref account).IsSuccess());
        Assert.Equal(SDKController.Instance.OpenID, account.OpenId);
    }
}
