using Clipcaster.Engine.Platform;

namespace Clipcaster.Engine.Cameras;

/// <summary>Where free-look cameras get their turning from: functions that answer the value of an axis by its name.</summary>
public sealed class CameraInput
{
    readonly List<Func<string, float>> sources = [];

    public static void Add(Func<string, float> source) => GameHost.Current.Get<CameraInput>().sources.Add(source);

    public static void Remove(Func<string, float> source) => GameHost.Current.Get<CameraInput>().sources.Remove(source);

    /// <summary>What all sources together say; 0 without any.</summary>
    public static float Read(string axis)
    {
        float sum = 0;
        foreach (var source in GameHost.Current.Get<CameraInput>().sources)
            sum += source(axis);
        return sum;
    }
}
