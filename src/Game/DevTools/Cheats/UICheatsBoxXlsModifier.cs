using System.Globalization;
using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.DevTools;

/// <summary>Reads and writes any variable of the game.</summary>
public sealed class UICheatsBoxXlsModifier : UICheatsBoxBase
{
    const string Missing = "None";

    [Authored]
    TextField inputField = null!;

    /// <summary>The names of the variables.</summary>
    [Authored]
    Dropdown dropdown = null!;

    static VariableDAO Variables => DataManager.get.db.Variable;

    public override void InitCheat(string title)
    {
        base.InitCheat(title);
        // Missions keep variables of their own, which nobody declares.
        dropdown.SetOptions(VariableSources.Names().Union(Variables.GetIdsList()).Order(StringComparer.Ordinal));
        UpdateDropdown(0);
    }

    /// <summary>Writes what was typed to the variable shown, which comes into being if there is none yet.</summary>
    public void ModifyTable()
    {
        if (int.TryParse(inputField.Text, CultureInfo.InvariantCulture, out int value))
            Variables.SetVariable(dropdown.Options[dropdown.Index], value);
    }

    public void UpdateDropdown(int index) =>
        inputField.Text = Variables.GetByID(dropdown.Options[index])?.value.ToString(CultureInfo.InvariantCulture) ?? Missing;
}
