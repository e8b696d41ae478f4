using Clipcaster.Engine.Platform;

namespace Clipcaster.Engine.Tests.Platform;

public class DeviceTests
{
    [Theory]
    [InlineData("", "es_ES.UTF-8", "es")]
    [InlineData("pt_BR.UTF-8", "es_ES.UTF-8", "pt")]
    [InlineData("", "de", "de")]
    [InlineData("C.UTF-8", "es_ES.UTF-8", "")]
    [InlineData("", "", "")]
    public void The_game_speaks_the_language_of_the_desktop(string all, string usual, string code) =>
        Assert.Equal(
            code,
            Device.LanguageOf(name =>
                name == "LC_ALL" ? all
                : name == "LANG" ? usual
                : null
            )
        );
}
