using System.Net;
using System.Net.Mail;
using System.Net.Sockets;

namespace Vorlane.Tests;

public sealed class SceneMailTests
{
    // Without encryption everybody on the way could read the account's password.
    [Fact]
    public void MailIsNotSentToAServerWithoutEncryption()
    {
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        var received = new List<string>();
        var listening = new Thread(() => Listen(server, received));
        listening.Start();
        using var game = new TestGame(("tables/ServiceConfig", $$"""
            { "ServiceConfig": { "Mail": { "Host": "127.0.0.1", "Port": {{((IPEndPoint)server.LocalEndpoint).Port}}, "Account": "tester@example.org",
                "Code": "secret", "Recipient": "logs@example.org" } } }
            """));
        string log = Path.GetTempFileName();
        Assert.Throws<SmtpException>(() => SceneMail.SendEmail(log));
        File.Delete(log);
        listening.Join();
        Assert.DoesNotContain(received,
            static line => !line.StartsWith("EHLO", StringComparison.Ordinal) && !line.StartsWith("QUIT", StringComparison.Ordinal));
        Assert.DoesNotContain(game.Messages, static message => message.Text == "success");
    }

    /// <summary>Accepts every command of a mail client, and records them.</summary>
    static void Listen(TcpListener server, List<string> received)
    {
        using var client = server.AcceptTcpClient();
        using var reader = new StreamReader(client.GetStream());
        using var writer = new StreamWriter(client.GetStream()) { AutoFlush = true, NewLine = "\r\n" };
        try
        {
            writer.WriteLine("220 here");
            while (reader.ReadLine() is { } line)
            {
                received.Add(line);
                writer.WriteLine(line.StartsWith("EHLO", StringComparison.Ordinal) ? "250 AUTH LOGIN PLAIN" : "250 go on");
            }
        }
        catch (IOException) { } // the client has closed the connection
    }
}
