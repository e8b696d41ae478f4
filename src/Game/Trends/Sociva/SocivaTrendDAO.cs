namespace Clipcaster.Game.Trends;

public sealed class SocivaTrendDAO(DAO db) : DAOTable<SocivaTrend, int>(db, isReadOnly: false)
{
    /// <summary>The trends of a post, in the order in which they were linked.</summary>
    public List<TrendName> GetTrends(int post) => [.. All(link => link.post == post).OrderBy(link => link.id).Select(link => link.trend)];

    public bool WasPostedToday(TrendName trend)
    {
        foreach (var (_, link) in data)
            if (link.trend == trend && db.SocivaPostDB.GetByID(link.post) is { } post && (int)post.publish_date == (int)TimeManager.get.Time.Value)
                return true;
        return false;
    }

    /// <summary>Each counts once, however many things in a photo stand for it.</summary>
    public void Link(int post, IEnumerable<TrendName> trends)
    {
        foreach (var trend in trends.Where(trend => trend != TrendName.None).Distinct())
            Save(new SocivaTrend { post = post, trend = trend });
    }

    public void Unlink(int post) => DeleteData(link => link.post == post);
}
