using Skarn.Nuva;

namespace Vorlane.Tests;

public sealed class SdkRecordTests : IDisposable
{
    readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    sealed class Item : JsonSerializable
    {
        public Item() { }
        public Item(object? json) : base(json) { }
        [JsonProp("n")] public double Number { get; set; }
    }

    sealed class Whole : NuvaBaseRet
    {
        public Whole(string? json) : base(json) { }
        [JsonProp("items"), JsonListProp(typeof(Item))] public List<Item>? Items { get; set; }
        [JsonProp("names"), JsonListProp(typeof(string))] public List<string>? Names { get; set; }
        [JsonProp("one")] public Item? One { get; set; }
        [JsonProp("flag")] public bool Flag { get; set; }
        [JsonProp("long")] public long Long { get; set; }
    }

    [Theory]
    [InlineData("""{"retCode":"12","unknown":[1]}""", """{"flag":false,"long":0,"methodNameID":0,"retCode":12,"ret":0}""")]
    [InlineData("""{"retMsg":5,"msg":true,"ret":2.5,"flag":"TRUE"}""",
        """{"flag":true,"long":0,"methodNameID":0,"retCode":0,"retMsg":"5","ret":2,"msg":"True"}""")]
    [InlineData("""{"long":9000000000,"ret":1e3,"flag":7}""", """{"flag":true,"long":9000000000,"methodNameID":0,"retCode":0,"ret":0}""")]
    [InlineData("""{"items":[{"n":1},{"n":"0.1"}],"names":["a",2,null],"one":{"n":2}}""",
        """{"items":[{"n":1},{"n":0.1}],"names":["a","2",null],"one":{"n":2},"flag":false,"long":0,"methodNameID":0,"retCode":0,"ret":0}""")]
    [InlineData("""{"items":"x","retMsg":"\"\u00e9\u58a8\t\u007f/"}""",
        """{"flag":false,"long":0,"methodNameID":0,"retCode":0,"retMsg":"\"\u00e9\u58a8\t\u007f/","ret":0}""")]
    public void SdkRecordsAreReadAndWrittenAsJson(string json, string written) => Assert.Equal(written, new Whole(json).ToString());

    [Fact]
    public void AnyDictionaryValueIsWrittenAsJson() =>
        Assert.Equal("""{"a":5,"b":"1.2","c":"NaN"}""",
            NuvaJson.Write(new Dictionary<string, object> { ["a"] = (short)5, ["b"] = new Version(1, 2), ["c"] = double.NaN }));

    [Theory]
    [InlineData("")]
    [InlineData("not JSON")]
    [InlineData("[1]")]
    [InlineData("""{"retCode":"abc"}""")]
    [InlineData("""{"retCode":null}""")]
    [InlineData("""{"retCode":3000000000}""")]
    [InlineData("""{"retMsg":{}}""")]
    [InlineData("""{"one":1}""")]
    [InlineData("""{"items":[1]}""")]
    public void SdkRecordWithAnInvalidValueThrows(string json) => Assert.ThrowsAny<SystemException>(() => new Whole(json));
}
