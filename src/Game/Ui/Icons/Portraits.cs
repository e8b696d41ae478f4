using System.Numerics;
using System.Runtime.CompilerServices;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Animation.Faces;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using SkiaSharp;

namespace Clipcaster.Game.Ui;

/// <summary>
/// Pictures of people's own heads, with the hair, clothes and face that they have just then. Each is taken when first asked for,
/// and kept. Without a graphics card there are none.
/// </summary>
public sealed class Portraits : IDisposable
{
    sealed record Shown(int Dressing, FaceLook Look, string Face, Sprite Portrait);

    const int Size = 208;

    /// <summary>The number of portraits that are kept; the one longest unused goes first.</summary>
    const int Most = 160;

    /// <summary>Head and shoulders, from where the head's bone begins.</summary>
    static readonly Bounds room = new(new(-0.25f, -0.12f, -0.01f), new(0.25f, 0.38f, 0.01f));

    /// <summary>Behind them, from the top to the bottom.</summary>
    static readonly (SKColor Top, SKColor Bottom)[] grounds =
    [
        (new(0xFFE6E0FF), new(0xFFB9ADF2)),
        (new(0xFFFFF0CC), new(0xFFFFCF7A)),
        (new(0xFFFFE4D6), new(0xFFFFB79C)),
        (new(0xFFDDF0FC), new(0xFF9CCDEF)),
        (new(0xFFD3F0EA), new(0xFF8ED3C6)),
        (new(0xFFFCDDE5), new(0xFFF2A6BC)),
    ];

    readonly RecentPictures<(string Clothes, FaceLook Look, string Face)> taken = new(Most);

    readonly Dictionary<ESex, List<Sprite>> strangers = [];

    /// <summary>What was last shown of each body; forgotten with the body. Hints ask again in every frame.</summary>
    readonly ConditionalWeakTable<Skeleton, Shown> latest = [];

    /// <summary>The head of this body.</summary>
    /// <param name="expression">The face that it makes, such as "laugh".</param>
    /// <param name="ground">One of several colours behind it, by any number.</param>
    public Sprite? Of(CharacterBase body, string expression, int ground) => body.animator?.Skeleton is { } bones ? Of(bones, expression, ground) : null;

    /// <summary>Lends the faces of passers-by to those who only watch or write. The first call takes them.</summary>
    /// <param name="body">What they are all made from.</param>
    public void TakeStrangers(ESex sex, Template body, IEnumerable<RandomNPCDefinition> people)
    {
        if (!GameHost.Current.Get<RenderWorld>().IsDrawn || !strangers.TryAdd(sex, []))
            return;
        foreach (var person in people)
        {
            var model = body.Instantiate();
            var seen = person.outfit.FindAll(piece => Inventory.LoadItemData(piece.Item)?.type is not (InventoryItemType.Legs or InventoryItemType.Shoes));
            model.Get<PlayerCustomizer>()!.LoadCustomization(seen.ConvertAll(piece => piece.Part), initEquippedParts: true);
            if (Of(model.Get<Skeleton>()!, DialogueEmotion.CalmExpression, strangers[sex].Count) is { } portrait)
                strangers[sex].Add(portrait);
            model.DestroyNow();
        }
    }

    /// <summary>One of the strangers, by any number. None where no portraits are taken.</summary>
    public Sprite? OfStranger(ESex sex, int number) => strangers.GetValueOrDefault(sex) is { Count: > 0 } faces ? faces[number % faces.Count] : null;

    Sprite? Of(Skeleton bones, string expression, int ground)
    {
        if (!bones.Host.Get<RenderWorld>().IsDrawn || bones.Object.GetInChildren<Face>(includeInactive: true) is not { } face)
            return null;
        if (latest.TryGetValue(bones, out var shown) && shown.Dressing == bones.Dressings && shown.Face == expression && ReferenceEquals(shown.Look, face.Look))
            return shown.Portrait;
        var portrait = Find(bones, face, expression, ground);
        if (portrait != null)
            latest.AddOrUpdate(bones, new(bones.Dressings, face.Look, expression, portrait));
        return portrait;
    }

    Sprite? Find(Skeleton bones, Face face, string expression, int ground)
    {
        var wardrobe = bones.Object.Get<PlayerCustomizer>();
        var (legs, shoes) = (wardrobe?.GetBodyPart(InventoryItemType.Legs)?.Rend, wardrobe?.GetBodyPart(InventoryItemType.Shoes)?.Rend);
        var worn = bones
            .Object.GetAllInChildren<SkinnedRenderer>(includeInactive: true)
            .FindAll(piece => piece is { Visible: true, Model: not null } && piece != legs && piece != shoes && IsWorn(piece.Object, bones.Object));
        if (worn.Count == 0)
            return null;
        var key = (
            $"{bones.Rig?.Name} {bones.HeadBuild} " + string.Join(';', worn.Select(piece => $"{piece.Model!.Name} {string.Join(' ', piece.Colours)}")),
            face.Look,
            expression
        );
        if (!taken.TryGet(key, out var portrait))
            taken.Add(key, portrait = new Sprite(Take(worn, bones, face.Look, expression, grounds[ground % grounds.Length]), bones.Object.Name));
        return portrait;
    }

    public void Dispose() => taken.Dispose();

    /// <summary>Whether nothing hides a piece of clothing, though its wearer may be out of sight.</summary>
    static bool IsWorn(SceneObject piece, SceneObject wearer)
    {
        for (var part = piece; part != wearer; part = part.Parent!)
            if (!part.ActiveSelf)
                return false;
        return true;
    }

    static SKImage Take(List<SkinnedRenderer> worn, Skeleton body, FaceLook look, string expression, (SKColor Top, SKColor Bottom) ground)
    {
        var view = new SceneObject("Portrait");
        var (bones, face) = (view.Add<Skeleton>(), view.Add<Face>());
        (face.Look, bones.Rig, bones.HeadBuild) = (look, body.Rig, body.HeadBuild);
        face.Show(expression);
        bones.Take(BodyPose.Standing, 0);
        var parts = worn.ConvertAll(piece => ItemPictures.Posed(piece.Mesh!, bones, face.Picture));
        using var head = ItemPictures.Shoot(view, parts, room.Moved(Matrix4x4.CreateTranslation(bones.PlaceOf(Bone.Head))), new(Size, Size), zoom: 1.2f);
        view.DestroyNow();

        using var canvas = SKSurface.Create(new SKImageInfo(Size, Size, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var shade = SKShader.CreateLinearGradient(default, new(0, Size), [ground.Top, ground.Bottom], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shade };
        canvas.Canvas.DrawPaint(paint);
        canvas.Canvas.DrawImage(head, 0, 0, new SKSamplingOptions(SKFilterMode.Nearest));
        return canvas.Snapshot();
    }
}
