namespace Vorlane;

// Downloads the player's avatar from the address in the account.
public sealed partial class SDKController
{
    const string Avatar = "avatar"; // key of the downloaded image

    static readonly TimeSpan timeToRead = TimeSpan.FromSeconds(5);

    readonly HttpClient client = new() { Timeout = TimeSpan.FromSeconds(ResponseTimeout), MaxResponseContentBufferSize = 8 << 20 };

    ImageAsset? headSprite;
    Action<ImageAsset?>? getHeadSpriteCB;

    /// <summary>
    /// Web address of the avatar of the account that signed in last. Empty if the account has none, or before the first sign-in
    /// of this session.
    /// </summary>
    public string HeadIconURL { get; private set; } = "";

    /// <summary>
    /// Passes the player's avatar to the callback: at once if it is known, otherwise after a download. It is null if the account
    /// has none or the download fails. Callbacks of earlier calls that are still waiting are dropped.
    /// </summary>
    public void GetHeadSprite(Action<ImageAsset?>? callback)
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
            if (address != HeadIconURL) yield break; // another account has signed in and will ask for its own avatar
            headSprite = take(download);
        }
        var callback = getHeadSpriteCB;
        getHeadSpriteCB = null; // its panel may be gone before the next download
        callback?.Invoke(headSprite);
    }

    async Task<UntrustedImage> fetch(string address) => await UntrustedImage.Read(await client.GetByteArrayAsync(address), timeToRead);

    static ImageAsset? take(Task<UntrustedImage> download)
    {
        try
        {
            return App.Current.Graphics.Atlas.AddExternal(Avatar, download.GetAwaiter().GetResult());
        }
        catch (Exception fault)
        {
            // The message is left out: it may contain the address, which can identify the player.
            App.Current.Journal.Info("The player's avatar can't be loaded: " + fault.GetType().Name);
            return null;
        }
    }

    void forgetHeadSprite()
    {
        headSprite = null;
        App.Current.Graphics.Atlas.RemoveExternal(Avatar);
    }
}
