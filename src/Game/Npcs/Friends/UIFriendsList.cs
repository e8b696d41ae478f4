using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Input;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Npcs;

/// <summary>The app that lists the town's people: where they are, how close they are to the player, and what they like to be given.</summary>
public sealed class UIFriendsList : UIScreen
{
    static readonly GlobalVars kathiaMet = new("first_talk_to_katzia");

    [Authored]
    SceneObject m_anchorFriendsList = null!;

    [Authored]
    Template m_friendBox = null!;

    [Authored]
    UICharacterRawImage m_charImage = null!;

    /// <summary>A question mark over whoever has not been met.</summary>
    [Authored]
    SceneObject m_unknown = null!;

    [Authored]
    UIFriendsListProfilePanel m_profilePanel = null!;

    [Authored]
    UIFriendsListLikesPanel m_GiftPanel = null!;

    [Authored]
    UICommonShortcuts m_shortcuts = null!;

    [Authored]
    UIFriendListData m_data = null!;

    readonly List<UIFriendsListBox> boxes = [];
    ClipcasterRow? shown;

    UIFriendListData Data => ScriptableObjectsPool.AddScriptableObjectToPool(m_data)!;

    public void OnClickBack() => OnDoCancelAction();

    protected override void WhenStarted()
    {
        base.WhenStarted();
        foreach (var contact in Data.contacts.Where(IsListed))
        {
            var box = m_friendBox.Instantiate<UIFriendsListBox>(m_anchorFriendsList)!;
            box.Init(contact, () => Show(contact));
            boxes.Add(box);
        }
        if (boxes.Find(box => box.clipcaster.id != ClipcasterID.Kathia) is not { } first)
            return;
        Show(first.clipcaster);
        SetFirstSelected(first.Object);
    }

    protected override void OnStartingInputEnabled() => m_shortcuts.ShowShortcut(InputManager.inputs.UI.Cancel, "_ui_shortcuts_back", OnClickBack);

    /// <summary>The hint for going back hears the same key.</summary>
    protected override void OnCancel(InputContext context) { }

    /// <summary>Kathia is a voice from afar until the story brings her to town.</summary>
    static bool IsListed(ClipcasterRow contact) => contact.id == ClipcasterID.Kathia ? kathiaMet.IsSet : contact.relation_level >= contact.min_level_visibility;

    void Show(ClipcasterRow contact)
    {
        if (contact == shown)
            return;
        shown = contact;
        boxes.ForEach(box => box.Mark(box.clipcaster == contact));
        m_profilePanel.Init(contact);
        m_GiftPanel.Init(contact, Data.clipcasterGiftElements);
        Run(ShowBody(contact));
    }

    /// <summary>Filling the panels, dressing the body and drawing it first take a frame each.</summary>
    IEnumerator<Wait?> ShowBody(ClipcasterRow contact)
    {
        yield return null;
        yield return Wait.EndOfFrame;
        if (contact != shown)
            yield break;
        m_charImage.Init(contact.id, asShadow: !contact.IsKnown);
        m_charImage.SetFullBody();
        m_unknown.SetActive(!contact.IsKnown);
        Tween.KillAll(m_charImage.Object, complete: true);
        m_charImage.Object.PunchScale(0.25f, new(0.03f), vibrato: 4);
    }
}
