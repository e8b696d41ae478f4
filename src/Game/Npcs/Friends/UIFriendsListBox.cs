using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Npcs;

/// <summary>One person in the list of friends.</summary>
public sealed class UIFriendsListBox : Component
{
    /// <summary>Shows that the details beside the list are theirs.</summary>
    [Authored]
    SceneObject chosen = null!;

    /// <summary>Shows on their birthday.</summary>
    [Authored]
    SceneObject birthday = null!;

    public ClipcasterRow clipcaster { get; private set; } = null!;

    public void Init(ClipcasterRow contact, Action onFocus)
    {
        clipcaster = contact;
        Object.Name = contact.id.ToString();
        Get<UITemplateInfoNPC>()!.Init(contact);
        birthday.SetActive(contact is { IsKnown: true, IsBirthDay: true });
        var button = Get<UIButtonBase>()!;
        button.onEnter.AddListener(onFocus);
        button.onClick.AddListener(onFocus);
    }

    public void Mark(bool isChosen) => chosen.SetActive(isChosen);
}
