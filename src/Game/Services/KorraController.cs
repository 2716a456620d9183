namespace Vorlane;

/// The game service that keeps a copy of the save. Nobody is signed in yet: it answers that it holds none.
public sealed class KorraController : ApplicationSingleton<KorraController>
{
    public enum KorraSignState { None, Signing, Success, Fail }
    public enum LoadRemoteDataState { None, Loading, LoadSuccess, LoadFail }

    public KorraSignState PKorraSignState { get; private set; }
    public LoadRemoteDataState PLoadRemoteDataState { get; private set; }
    public string RemoteData { get; private set; } = "";

    public bool SignInKorra(string appId)
    {
        PKorraSignState = KorraSignState.Success;
        return true;
    }

    /// Shows what the service has to say to the player.
    public void TryPushTips() { }

    public void LoadRemoteData(Action<bool, string>? callback)
    {
        PLoadRemoteDataState = LoadRemoteDataState.Loading;
        App.Current.Arrivals.After(1, () =>
        {
            (PLoadRemoteDataState, RemoteData) = (LoadRemoteDataState.LoadSuccess, "");
            callback?.Invoke(true, RemoteData);
        });
    }

    /// Up to five attempts.
    public IEnumerator<Wait> MultiLoadRemoteData(bool reload)
    {
        if (reload) PLoadRemoteDataState = LoadRemoteDataState.None;
        for (int attempt = 0; attempt < 5 && PLoadRemoteDataState != LoadRemoteDataState.LoadSuccess; attempt++)
        {
            LoadRemoteData(null);
            yield return Wait.Until(() => PLoadRemoteDataState != LoadRemoteDataState.Loading);
        }
    }

    public void FlushRemoteData(byte[] data, Action<bool>? callback) { }
    public void FlushRemoteDataForce(byte[] data) { }
    public void FlushRemoteDataReset(byte[] data, Action<bool> callback) => App.Current.Arrivals.After(1, () => callback(false));

    public void OnSceneLoaded() { }
}
