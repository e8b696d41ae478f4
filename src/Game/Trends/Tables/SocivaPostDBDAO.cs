using Clipcaster.Game.Career;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Trends;

/// <remarks>Not built yet: it answers as in a new game.</remarks>
public sealed class SocivaPostDBDAO(DAO db) : DAOTable<SocivaPostDB, int>(db, isReadOnly: false)
{
    /// <summary>Publishes a post of a character with the text of the key.</summary>
    public void PostSelfie(string key, string[] parameters, ClipcasterID sender, TrendName[] trends, bool show_gray_trends) { }

    /// <summary>Lets a brand announce an item: today's release, or next week's.</summary>
    public void PostPromotion(ItemData item, BrandID brand) { }

    public void ProcessDelayedPosts() { }

    public IEnumerator<Wait?> RemoveOldPosts(int expirefrom)
    {
        yield break;
    }

    public IEnumerator<Wait?> RemoveObsoleteImages()
    {
        yield break;
    }
}
