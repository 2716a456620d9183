namespace Vorlane;

/// <summary>
/// Ids, keys and addresses of online services, from tables/ServiceConfig.json. The developers' server and the mail server aren't
/// used if their addresses are empty. All other services are used in any case.
/// </summary>
public sealed class ServiceConfig : DataAsset
{
    /// <summary>The configuration from tables/ServiceConfig.json, or an empty one if that is missing.</summary>
    public static ServiceConfig Current => App.Current.Content.FindTable("tables/ServiceConfig") as ServiceConfig ?? new();

    /// <summary>Id of the game at the game service.</summary>
    public long GameID;

    /// <summary>
    /// GameKey: the game's secret key for the game service; never log it. KorraUrl: address of the game service. NuvaGameID: the
    /// game's id at the mobile SDK.
    /// </summary>
    public string GameKey = "", KorraUrl = "", NuvaGameID = "";

    /// <summary>The game's ids at the sign-in channels Zuvo (ZuvoAppID) and Talvera (TaviAppID).</summary>
    public string ZuvoAppID = "", TaviAppID = "";

    /// <summary>Name of the Java class through which the game calls Zuvo, a chat app with whose accounts players can sign in.</summary>
    public string ZuvoEntry = "ZuvoEntry";

    /// <summary>Package names of the apps Zuvo and Talvera, by which the game checks whether they are installed.</summary>
    public string ZuvoPackage = "", TalveraPackage = "";

    /// <summary>
    /// Web pages behind the links in agreements. The key is the link's id; the value is the name of a file in content/pages/ or a
    /// web address.
    /// </summary>
    public Dictionary<string, string> Pages = [];

    /// <summary>
    /// BackendUrl: address of the developers' server for testers' accounts. BackendUID, BackendPassword: the account that its
    /// login panel suggests; never log the password.
    /// </summary>
    public string BackendUrl = "", BackendUID = "", BackendPassword = "";

    /// <summary>The mail server and account through which log files are sent to the developers.</summary>
    public MailSettings Mail = new();

    /// <summary>An SMTP server, the account on it and the recipient of the mails. Code is the account's password and must not be logged.</summary>
    public sealed class MailSettings
    {
        /// <summary>
        /// Host: address of the mail server. Account, Code: the account on this server and its password, which must not be
        /// logged. Recipient: the address to which the mails go.
        /// </summary>
        public string Host = "", Account = "", Code = "", Recipient = "";

        /// <summary>Address that the mails name as their sender. If empty, Account is used.</summary>
        public string Sender = "";

        /// <summary>Port of the mail server.</summary>
        public int Port = 587;
    }
}
