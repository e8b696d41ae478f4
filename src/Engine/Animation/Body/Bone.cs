namespace Clipcaster.Engine.Animation;

/// <summary>The bones of every body, parents first. At rest all of them are turned like the body itself.</summary>
public enum Bone
{
    Pelvis,
    Spine,
    Spine1,
    Spine2,
    Neck,
    Head,

    /// <summary>Swings after the head.</summary>
    Hair,

    /// <summary>The front of a loose hem: rides up on the lap of whoever sits.</summary>
    Hem,

    /// <summary>Stays with the pelvis, and lies flat on the thighs of whoever sits.</summary>
    Skirt,

    /// <summary>Goes on where <see cref="Skirt"/> ends at the knees, and hangs down from there when its wearer sits.</summary>
    Train,
    LClavicle,
    LUpperArm,
    LForearm,
    LHand,
    LFingers,
    LThumb,
    LThigh,
    LCalf,
    LFoot,
    LToe,

    /// <summary>What the cloth over a thigh follows: the thigh, but flat when it is sat on.</summary>
    LSkirt,
    LTrain,
    RClavicle,
    RUpperArm,
    RForearm,
    RHand,
    RFingers,
    RThumb,
    RThigh,
    RCalf,
    RFoot,
    RToe,
    RSkirt,
    RTrain,
}

public static class BoneNames
{
    public const int Count = (int)Bone.RTrain + 1;

    /// <summary>From a bone of the left side to the same one of the right.</summary>
    public const int SideSize = Bone.RClavicle - Bone.LClavicle;

    static readonly string[] names = [.. Enum.GetNames<Bone>().Select(MakeName)];

    /// <summary>Names that objects attached to the bones carry, such as "Bip001 L Hand".</summary>
    public static string NameOf(Bone bone) => names[(int)bone];

    static string MakeName(string name)
    {
        bool sided = name.Length > 1 && char.IsUpper(name[1]);
        return sided ? $"Bip001 {name[0]} {name[1..]}" : $"Bip001 {name}";
    }
}
