namespace Vorlane;

/// <summary>The publisher's services: ids, keys and addresses from tables/ServiceConfig.json. Services with empty values aren't used.</summary>
public sealed class ServiceConfig : DataAsset
{
    /// <summary>The configuration from tables/ServiceConfig.json, or an empty one if that is missing.</summary>
    public static ServiceConfig Current => App.Current.Content.FindTable("tables/ServiceConfig") as ServiceConfig ?? new();

    /// <summary>Id of the game at the game service.</summary>
    public long GameID;

    /// <summary>Key and address of the game service, and the game's id at the mobile SDK. The key is secret and must not be logged.</summary>
    public string GameKey = "", KorraUrl = "", NuvaGameID = "";

    /// <summary>The game's app ids at the channels Zuvo and Talvera.</summary>
    public string ZuvoAppID = "", TaviAppID = "";

    /// <summary>Java class through which the SDK of the messaging app is called.</summary>
    public string ZuvoEntry = "ZuvoEntry";

    /// <summary>Package names of the apps of Zuvo and Talvera, used to check whether these are installed.</summary>
    public string ZuvoPackage = "", TalveraPackage = "";

    /// <summary>Pages behind the links in agreements, by link id: names of files in content/pages/, or web addresses.</summary>
    public Dictionary<string, string> Pages = [];

    /// <summary>Server for testers' accounts, with the user name and the password that its login panel suggests. The password is secret.</summary>
    public string BackendUrl = "", BackendUID = "", BackendPassword = "";

    /// <summary>Mailbox through which log files are sent to the developers.</summary>
    public MailSettings Mail = new();

    /// <summary>An SMTP server, the account on it and the recipient of the mails. Code is the account's password and must not be logged.</summary>
    public sealed class MailSettings
    {
        /// <summary>Address of the server, the account on it, its password (Code), and the recipient of the mails.</summary>
        public string Host = "", Account = "", Code = "", Recipient = "";

        /// <summary>Sender of the mails. If empty, the account is the sender.</summary>
        public string Sender = "";

        /// <summary>Port of the server.</summary>
        public int Port = 587;
    }
}
