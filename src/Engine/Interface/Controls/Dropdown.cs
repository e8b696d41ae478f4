using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Interface;

/// <summary>Shows one of several texts; a press opens a list of all.</summary>
public sealed class Dropdown : Selectable, IPointerClick, ISubmit
{
    readonly List<SceneObject> rows = [];
    EventSystem? events;
    int index;

    [Authored]
    public List<string> Options { get; set; } = [];

    [Authored]
    public Label? Caption { get; set; }

    /// <summary>Hidden until pressed; the rows are made below it.</summary>
    [Authored]
    public SceneObject? List { get; set; }

    /// <summary>Where in the list the rows are made, if it is one that scrolls.</summary>
    [Authored]
    public SceneObject? Items { get; set; }

    /// <summary>Makes one row: a button with a label.</summary>
    [Authored]
    public Template? Row { get; set; }

    /// <summary>Raised with the number of the option that the player or code chose.</summary>
    [Authored]
    public AuthoredEvent<int> OnChanged { get; set; } = new();

    [Authored]
    public int Index
    {
        get => index;
        set => Set(value, tell: true);
    }

    public bool IsOpen => List.Exists() && List.ActiveSelf;

    public void SetOptions(IEnumerable<string> options)
    {
        Options = [.. options];
        Close();
        Show();
    }

    public void Open()
    {
        if (!List.Exists() || Row == null || IsOpen || !CanBeSelected)
            return;
        List.SetActive(true);
        for (int i = 0; i < Options.Count; i++)
        {
            int option = i;
            var row = Row.Instantiate(Items ?? List);
            rows.Add(row);
            if (row.GetInChildren<Label>() is { } label)
                label.Text = Options[i];
            if (row.GetInChildren<Toggle>() is { } toggle)
            {
                toggle.SetSilently(i == index);
                toggle.OnChanged.AddListener(_ => Choose(option));
            }
            else
                row.GetInChildren<Button>()?.OnClick.AddListener(() => Choose(option));
        }
        if (index < rows.Count)
            EventSystem.Current.Select(rows[index].GetInChildren<Selectable>()?.Object);
    }

    public void Close()
    {
        if (!IsOpen)
            return;
        foreach (var row in rows)
            row.Destroy();
        rows.Clear();
        List!.SetActive(false);
    }

    public void PointerClicked(PointerEvent pointer)
    {
        if (pointer.Button == MouseButton.Left)
            Press();
    }

    public void Submitted() => Press();

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        List.OrNull()?.SetActive(false);
        events = EventSystem.Current;
        events.SelectionChanged += SelectionChanged;
        Show();
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        if (events != null)
            events.SelectionChanged -= SelectionChanged;
        Close();
    }

    void Press()
    {
        if (IsOpen)
            Close();
        else
            Open();
    }

    void Choose(int option)
    {
        Close();
        Select();
        Index = option;
    }

    /// <summary>Whoever looks elsewhere is done with the list.</summary>
    void SelectionChanged(SceneObject? selected)
    {
        if (IsOpen && selected != Object && selected?.IsWithin(List!) != true)
            Close();
    }

    void Set(int value, bool tell)
    {
        if (value == index)
            return;
        index = value;
        if (!IsAwake)
            return;
        Show();
        if (tell)
            OnChanged.Invoke(index);
    }

    void Show()
    {
        if (Caption.Exists())
            Caption.Text = index >= 0 && index < Options.Count ? Options[index] : "";
    }
}
