using Korra;

namespace Vorlane.Tests;

/// <summary>Tests the binary records that are exchanged with the game service.</summary>
public sealed class KorraRecordTests
{
    sealed class Item : VennaBufferBase
    {
        public string? Name;
        public short Level;
    }

    sealed class Everything : VennaBufferBase
    {
        public bool Flag;
        public int Number;
        public ulong Long;
        public string? Text, Nothing;
        public ChannelType Channel = ChannelType.Empty;
        public List<Item> Items = [];
        public Dictionary<string, string> Map = [];
        public Item? Absent;
    }

    static readonly Everything full = new()
    {
        Flag = true, Number = 258, Long = 1, Text = "剑", Items = [new() { Name = "a", Level = -2 }, new()], Map = { ["k"] = "v" },
    };

    const string FullBytes = "01" + "00000102" + "0000000000000001" + "00000003E58991" + "00000000" + "FFFFFFFF"
        + "00000002" + "0000000161FFFE" + "000000000000" + "00000001" + "000000016B" + "0000000176";

    [Fact]
    public void GameServiceRecordsAreWrittenFieldByFieldWithoutNames()
    {
        Assert.True(full.Encode(out byte[]? bytes));
        Assert.Equal(FullBytes, Convert.ToHexString(bytes!));
        var read = new Everything { Nothing = "kept", Items = [new(), new(), new()] };
        Assert.True(read.Decode(bytes));
        Assert.Equal(("剑", "kept", ChannelType.Empty, 1ul), (read.Text, read.Nothing, read.Channel, read.Long));
        Assert.Equal([("a", -2), (null, 0)], read.Items.Select(item => (item.Name, (int)item.Level)));
        Assert.Equal("v", read.Map["k"]);
    }

    // Values may be missing at the end, but none may be cut, and a count is refused if the data can't hold so many.
    [Fact]
    public void GameServiceRecordMayEndOnlyBetweenValues()
    {
        byte[] bytes = Convert.FromHexString(FullBytes);
        int[] whole = [.. Enumerable.Range(0, bytes.Length).Where(length => new Everything().Decode(bytes[..length]))];
        Assert.Equal([0, 1, 5, 13, 20, 24, 28, 43, 45], whole);
        Assert.False(new Everything().Decode([.. bytes[..28], 0x7F, 0xFF, 0xFF, 0xFF, 0]));
    }

    // Decoding stops where the data ends.
    [Fact]
    public void DecodingASmallAnswerAllocatesLittleMemory()
    {
        byte[] answer = new byte[3_000_000];
        new byte[] { 0x00, 0x2D, 0xC6, 0x00 }.CopyTo(answer, 36); // the number of instructions follows the empty texts
        long before = GC.GetAllocatedBytesForCurrentThread();
        Assert.False(new OskelResponse().Decode(answer));
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 20 * answer.Length);
    }

    [Fact]
    public void BufferWriterWritesOnlyTheGivenLength()
    {
        var writer = new VennaBufferWriter();
        writer.Write([1, 2, 3], 2);
        writer.Write((byte[]?)null, 5);
        writer.Write(new List<string> { "a", "b" }, 1);
        Assert.Equal("000000020102" + "00000000" + "00000001" + "0000000161", Convert.ToHexString(writer.GetBufferData()));
    }

    // The data service uses the same format as the game service.
    [Fact]
    public void DataServiceEventsUseTheSameRecordFormat()
    {
        Assert.True(new Wenro.CustomInfo(new() { ["a"] = "bc" }).Encode(out byte[]? bytes));
        Assert.Equal("00000001" + "0000000161" + "000000026263", Convert.ToHexString(bytes!));
        Assert.True(new Wenro.CustomInfo().Decode(bytes));
        Assert.False(new Wenro.CustomInfo().Decode(Convert.FromHexString("00000001" + "00000000" + "0000000178"))); // an empty key
        Assert.True(new Wenro.UserInfo().Encode(out bytes));
        Assert.Equal(new byte[28], bytes);

        var writer = new Wenro.WenroBufferWriter();
        new Wenro.UserInfo().Encode(writer);
        Assert.Equal((-1, 28), (writer.GetBufferData(new byte[27]), writer.GetBufferData(new byte[30])));
        writer.Reset();
        writer.Write(-2);
        Assert.Equal("FFFFFFFE", Convert.ToHexString(writer.GetBufferData()));
    }

    [Fact]
    public void OlderServiceTextsMayHoldSingleByteLetters() =>
        Assert.Equal("剑éb", Wenro.WenroByteConverter.Bytes2String([.. "剑"u8, 0x14, 0xE9, (byte)'b', 0, (byte)'c']));

    [Fact]
    public void ValuesThatARecordCannotHoldAreNotEncoded() =>
        Assert.All<object?>([1.5f, null, 'x'], value => Assert.False(new Odd { Values = [value] }.Encode(out _)));

    sealed class Odd : VennaBufferBase
    {
        public List<object?> Values = [];
    }
}
