using System.Text;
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

    [Fact]
    public void A_system_that_is_too_old_or_lacks_a_library_is_told_in_a_sentence()
    {
        string ours = SystemLibraries.WindowLibrary;
        Assert.Equal("", SystemLibraries.FindProblem());
        Assert.Equal("Clipcaster needs the system library OpenSSL (libssl).", SystemLibraries.FindProblem(ours, ["libssl.so.none"]));
        // To a library of the day after tomorrow, this system is old.
        string later = Path.GetTempFileName();
        string needed = $"GLIBC_{SystemLibraries.NeededGlibc(ours)}";
        File.WriteAllBytes(
            later,
            Encoding.Latin1.GetBytes(Encoding.Latin1.GetString(File.ReadAllBytes(ours)).Replace(needed, needed.Replace("GLIBC_2", "GLIBC_9")))
        );
        Assert.StartsWith("Clipcaster needs a newer Linux: one with glibc 9.", SystemLibraries.FindProblem(later, []));
        File.Delete(later);
    }
}
