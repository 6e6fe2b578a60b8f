namespace Patio.Engine.Tests;

/// <summary>Nothing runs beside these: the program speaks one language, and a stage of another test would change it.</summary>
[CollectionDefinition(nameof(LanguageTests), DisableParallelization = true)]
[Collection(nameof(LanguageTests))]
public sealed class LanguageTests
{
    /// <summary>The two write this sign with another last stroke.</summary>
    [Fact]
    public void Chinese_and_Japanese_signs_look_as_their_readers_write_them()
    {
        using var host = new HeadlessHost(1080, 1920);
        Label label = new() { Text = "直", FontSize = 400 };
        new SceneObject("label").Add(label);
        host.Stage.Texts.Language = "ZH";
        using var chinese = host.Picture();
        label.Text = "";
        host.Stage.Texts.Language = "JA";
        label.Text = "直";
        using var japanese = host.Picture();

        Assert.False(chinese.Pixels.AsSpan().SequenceEqual(japanese.Pixels));
    }
}
