namespace Clipcaster.Game.Videos;

public sealed partial class Video
{
    /// <summary>
    /// The highest edit score that some of these clips reach, effects and all, and how many of them it takes. A cut that is taken
    /// down, or earns nothing, is no better one. Tries every row, of which a recording's seven clips have 13,699.
    /// </summary>
    /// <param name="renderPoints">What the row may cost.</param>
    public static (int Score, int Clips) GetBestCut(IEnumerable<VideoClip> choice, int renderPoints)
    {
        var clips = choice.Where(clip => !clip.CostsThePay).ToList();
        var pins = clips.Select(left => clips.Select(right => VideoClipDAO.GetConnectionScore(left, right)).ToArray()).ToArray();
        int[] costs = [.. clips.Select(ClipEffects.TotalCost)],
            worth = [.. clips.Select(clip => clip.state == VideoClipState.Corrupt ? 0 : clip.WorthOfPin)];
        var isUsed = new bool[clips.Count];
        var best = (Score: 0, Clips: 0);
        Extend(last: -1, length: 0, score: 0, isJoined: true, renderPoints);
        return best;

        void Extend(int last, int length, int score, bool isJoined, int points)
        {
            for (int next = 0; next < clips.Count && length < MostClips; next++)
            {
                if (isUsed[next] || costs[next] > points)
                    continue;
                int longer = score + (last < 0 ? worth[next] * StartValue(clips[next]) : pins[last][next] * (worth[last] + worth[next]));
                bool staysJoined = isJoined && (last < 0 || pins[last][next] > 0);
                int whole = (longer + worth[next] * EndValue(clips[next])) * (staysJoined ? 2 : 1);
                if (whole > best.Score)
                    best = (whole, length + 1);
                isUsed[next] = true;
                Extend(next, length + 1, longer, staysJoined, points - costs[next]);
                isUsed[next] = false;
            }
        }
    }
}
