using System.Globalization;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.DevTools;

/// <summary>Reads and writes any variable of the game.</summary>
public sealed class UICheatsBoxXlsModifier : UICheatsBoxBase
{
    const string Missing = "None";

    [Authored]
    TextField? inputField;

    /// <summary>Steps through the names of the variables.</summary>
    [Authored]
    UISlider? dropdown;

    List<string> names = [];

    public override void InitCheat(string title)
    {
        base.InitCheat(title);
        FillDropdownValues();
        UpdateDropdown(0);
    }

    /// <summary>Writes what was typed to the variable shown, which comes into being if there is none yet.</summary>
    public void ModifyTable()
    {
        if (Chosen is { } name && int.TryParse(inputField.OrNull()?.Text, CultureInfo.InvariantCulture, out int value))
            DataManager.get.db.Variable.SetVariable(name, value);
    }

    protected override void WhenDisabled()
    {
        if (dropdown.Exists())
            dropdown.OnSliderChanged = null;
    }

    protected override void WhenEnabled()
    {
        if (dropdown.Exists())
            dropdown.OnSliderChanged = UpdateDropdown;
    }

    string? Chosen => dropdown.OrNull() is { } choice ? names.ElementAtOrDefault(choice.LastSliderValue) : null;

    void FillDropdownValues()
    {
        names = [.. DataManager.get.db.Variable.Fill().Select(row => row.id).Union(UICheatsUnlocks.Onboarding).Order(StringComparer.Ordinal)];
        if (!dropdown.Exists())
            return;
        dropdown.ClearValues();
        dropdown.AddValues(names);
        dropdown.SetIndex(0, false);
    }

    void UpdateDropdown(int index)
    {
        if (inputField.Exists() && names.ElementAtOrDefault(index) is { } name)
            inputField.Text = DataManager.get.db.Variable.GetByID(name)?.value.ToString(CultureInfo.InvariantCulture) ?? Missing;
    }
}
