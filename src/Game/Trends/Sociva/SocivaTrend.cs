namespace Clipcaster.Game.Trends;

/// <summary>A trend of a Sociva post.</summary>
public sealed class SocivaTrend : DAOData<int>
{
    public int post { get; set; }
    public TrendName trend { get; set; }
}
