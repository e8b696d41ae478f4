using Clipcaster.Engine.Interface;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>What one viewer writes.</summary>
public sealed class UIStreamingChatText : Component
{
    [Authored]
    Label nameText = null!,
        commentText = null!;

    [Authored]
    Picture avatarImage = null!;

    /// <param name="index">Stands for one made-up viewer, with a name and a face.</param>
    public void SetName(int index)
    {
        nameText.Text = DataManager.get.db.Clipcaster.GetClipcasterName(ClipcasterID.Random, index);
        IconsManager.get.GetClipcasterIcon(ClipcasterID.Random, avatarImage, index);
    }

    public void SetComment(string key) => commentText.Text = LocaleManager.getLiteral(key);
}
