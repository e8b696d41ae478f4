/*
 * Checks that two hosts reading the same folders do not share loaded objects: whatever the first
 * game alters must be as written again in the second.
 */
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Platform;

namespace Clipcaster.Engine.Tests.Assets;

public class SharedContentTests
{
    sealed class Notebook : DataAsset
    {
        [Authored]
        public Page? Page { get; set; }

        [Authored]
        public List<Page> Others { get; set; } = [];
    }

    sealed class Page
    {
        public string Text { get; set; } = "";

        /// <summary>
        /// Turns attribute text into a Page; others is split at its comma, so each part becomes a
        /// page of its own.
        /// </summary>
        public static Page Parse(string text) => new() { Text = text };
    }

    [Fact]
    public void What_one_game_changes_stays_as_written_in_the_next()
    {
        using var first = TestHost.Start(("Notes.xml", "<Notebook page='empty' others='one, two' />"));
        Change();
        using var second = new HeadlessHost(first.Folders);
        Change();

        // Run once per host. It first demands the written texts and then spoils a page, a list
        // entry and the list's length, so the second run fails if anything was carried over.
        void Change()
        {
            var notes = GameHost.Current.Assets.Load<Notebook>("Notes")!;
            Assert.Equal("empty one two", string.Join(' ', notes.Others.Prepend(notes.Page!).Select(page => page.Text)));
            notes.Page!.Text = notes.Others[0].Text = "scribbled on";
            notes.Others.RemoveAt(1);
        }
    }
}
