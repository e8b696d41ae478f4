using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Animation.Faces;
using Clipcaster.Engine.Navigation;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Trends;
using Clipcaster.Game.World;

namespace Clipcaster.Game;

/// <summary>Looks for slips in everything below the content folder.</summary>
public static class ContentCheck
{
    public static List<ContentError> Run()
    {
        ClipcasterGame.SetUp();
        var texts = LocaleSources.Keys();
        ContentReach? reach = null;
        return
        [
            .. GameHost.Current.Assets.CheckAll(FindProblem),
            .. TableSources.Check(texts, KnownNames.Current.Tables.ItemData, reach!),
            .. LocaleSources.Check(),
            .. VariableSources.Check(reach!),
        ];

        string? FindProblem(object value) => FindSlip(value) ?? (reach ??= new ContentReach()).FindProblem(value);

        string? FindSlip(object value) =>
            value switch
            {
                // The bare parts of a body are named like texts.
                string part when part.StartsWith("_skin", StringComparison.Ordinal) => null,
                string text => TableSources.FindTextProblem(text, texts) ?? LocaleSources.FindPlaceholderProblem(text),
                ClipEvent { Call: nameof(FacialAnimation.FaceAnimation) } call => new AssetName<FaceExpression>(call.Text).FindProblem(),
                ObjectMark { Tag: { } tag } => Tags.FindProblem(tag),
                ObjectMark { Layer: { } layer } => Layers.FindProblem(layer),
                LayerMask mask => mask.Named.Select(Layers.FindProblem).FirstOrDefault(problem => problem != null),
                NavArea area => KnownNames.Missing("kind of ground", area.Kind, PlayerSoundManager.Grounds),
                TrendName trend and not TrendName.None when KnownNames.Current.Tables.TrendData.GetByTrend(trend) == null =>
                    $"The trend {trend} has no row in TrendData.",
                _ => null,
            };
    }
}
