using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Trends;

/// <summary>Keeps the table and the folder of photos small.</summary>
public sealed partial class SocivaPostDBDAO
{
    const string PostsGone = "sociva_posts_gone",
        LikesGone = "sociva_likes_gone";

    /// <summary>Where the count of likes stops. A little more, and it would turn negative.</summary>
    const int MostLikes = 2_000_000_000;

    /// <summary>The posts that the player has had besides those still here, and their likes. The profile goes on counting them.</summary>
    public (int Posts, int Likes) OfThePast => (db.Variable.GetByID(PostsGone)?.value ?? 0, db.Variable.GetByID(LikesGone)?.value ?? 0);

    /// <summary>Of the posts that the player has seen and that are not pinned, only so many of the newest stay.</summary>
    public void RemoveLeftOverPost()
    {
        var seen = All(post => post.viewed && !post.stay_on_top);
        foreach (var post in seen.OrderBy(post => (post.publish_date, post.id)).Take(seen.Count - db.GameBalance.MaxPublishedPost))
            Retire(post);
    }

    /// <summary>Removes what was published up to the start of this day and is not pinned.</summary>
    public IEnumerator<Wait?> RemoveOldPosts(int expirefrom) => FrameBudget.Spread(All(post => !post.stay_on_top && post.publish_date <= expirefrom), Retire);

    /// <summary>Lets the next save remove the photos that neither a post nor the album shows.</summary>
    public IEnumerator<Wait?> RemoveObsoleteImages()
    {
        var slots = SaveGamedataManager.get;
        string folder = slots.GetDataFolder(GameManager.GameId) + SocivaPostDB.ImageFolder;
        var files = FileManager.get.ExistsFolder(folder) ? FileManager.get.GetFiles(folder, "*") : [];
        return FrameBudget.Spread(
            files,
            file =>
            {
                if (TrendVariationDAO.NumberOfImage(Path.GetFileNameWithoutExtension(file)) is { } post && GetByID(post) == null && !IsInAlbum(post))
                    slots.RemoveTexture(GameManager.GameId, SocivaPostDB.ImageFolder, SocivaPostDB.ImageIdOf(post));
            }
        );
    }

    void Retire(SocivaPostDB post)
    {
        if (post.clipcaster == ClipcasterID.you)
        {
            var (posts, likes) = OfThePast;
            db.Variable.SetVariable(PostsGone, posts + 1);
            db.Variable.SetVariable(LikesGone, Math.Min(likes + post.likes, MostLikes));
        }
        Remove(post);
    }

    /// <summary>Removes a post with its trends, and its photo unless the album shows it.</summary>
    public void Remove(SocivaPostDB post)
    {
        if (IsInAlbum(post.id))
            post.Dispose(forceDelete: false);
        else
            post.DeletePostImage();
        db.SocivaTrend.Unlink(post.id);
        Delete(post);
    }

    bool IsInAlbum(int post) => db.TrendVariation.IsImageBeingUsed(SocivaPostDB.ImageFolder, SocivaPostDB.ImageIdOf(post));
}
