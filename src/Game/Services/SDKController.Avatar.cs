namespace Vorlane;

/// The player's own picture, from where his account says it is.
public sealed partial class SDKController
{
    const string Avatar = "avatar"; // under this name the picture is kept

    static readonly TimeSpan timeToRead = TimeSpan.FromSeconds(5);

    readonly HttpClient client = new() { Timeout = TimeSpan.FromSeconds(Patience), MaxResponseContentBufferSize = 8 << 20 };

    Picture? headSprite;
    Action<Picture?>? getHeadSpriteCB;

    public string HeadIconURL { get; private set; } = "";

    /// None where there is no picture, or none can be had. Of several who ask before it has come, the last one hears of it.
    public void GetHeadSprite(Action<Picture?>? callback)
    {
        if (headSprite is not null) callback?.Invoke(headSprite);
        else
        {
            getHeadSpriteCB = callback;
            StartRoutine(CoGetHeadSprite());
        }
    }

    IEnumerator<Wait> CoGetHeadSprite()
    {
        string address = HeadIconURL;
        if (address != "")
        {
            var download = fetch(address);
            yield return Wait.Until(() => download.IsCompleted);
            if (address != HeadIconURL) yield break; // somebody else has signed in meanwhile, and asks anew
            headSprite = take(download);
        }
        var callback = getHeadSpriteCB;
        getHeadSpriteCB = null; // its page may go with its scene
        callback?.Invoke(headSprite);
    }

    async Task<OutsidePicture> fetch(string address) => await OutsidePicture.Read(await client.GetByteArrayAsync(address), timeToRead);

    static Picture? take(Task<OutsidePicture> download)
    {
        try
        {
            return App.Current.Stage.Pictures.Take(Avatar, download.GetAwaiter().GetResult());
        }
        catch (Exception fault)
        {
            App.Current.Journal.Info("The player's picture cannot be had: " + fault.GetType().Name); // its address may tell who he is
            return null;
        }
    }

    void forgetHeadSprite()
    {
        headSprite = null;
        App.Current.Stage.Pictures.Forget(Avatar);
    }
}
