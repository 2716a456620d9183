using System.Net;
using System.Net.Mail;
using System.Net.Sockets;

namespace Vorlane.Tests;

public sealed class SceneMailTests
{
    /// Else the code of the account would be read by everybody on the way.
    [Fact]
    public async Task AServerWithoutEncryptionIsToldNothing()
    {
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        var heard = Task.Run(async () =>
        {
            using var client = await server.AcceptTcpClientAsync();
            using var reader = new StreamReader(client.GetStream());
            using var writer = new StreamWriter(client.GetStream()) { AutoFlush = true, NewLine = "\r\n" };
            await writer.WriteLineAsync("220 here");
            var lines = new List<string>();
            while (await reader.ReadLineAsync() is { } line)
            {
                lines.Add(line);
                await writer.WriteLineAsync(line.StartsWith("EHLO", StringComparison.Ordinal) ? "250 AUTH LOGIN PLAIN" : "250 go on");
            }
            return lines;
        });
        using var game = new TestGame(("tables/ServiceConfig", $$"""
            { "ServiceConfig": { "Mail": { "Host": "127.0.0.1", "Port": {{((IPEndPoint)server.LocalEndpoint).Port}}, "Account": "tester@example.org", "Code": "secret", "Recipient": "logs@example.org" } } }
            """));
        string log = Path.GetTempFileName();
        Assert.Throws<SmtpException>(() => SceneMail.SendEmail(log));
        File.Delete(log);
        Assert.DoesNotContain(await heard, static line => !line.StartsWith("EHLO", StringComparison.Ordinal) && !line.StartsWith("QUIT", StringComparison.Ordinal));
        Assert.DoesNotContain(game.Messages, static message => message.Text == "success");
    }
}
