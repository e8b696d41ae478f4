namespace Clipcaster.Game.Npcs;

/// <summary>What the player is offered beside somebody, and told when it cannot be done.</summary>
public static class NPCTexts
{
    public static readonly LocaleKey Talk = LocaleKey.Parse("_ui_shortcuts_talk");
    public static readonly LocaleKey Give = LocaleKey.Parse("_ui_shortcuts_give");
    public static readonly LocaleKey Kiss = LocaleKey.Parse("_ui_shortcuts_kiss");
    public static readonly LocaleKey AskForSeat = LocaleKey.Parse("_ui_shortcuts_ask_for_seat");
    public static readonly LocaleKey Follow = LocaleKey.Parse("_ui_shortcuts_follow");
    public static readonly LocaleKey Unfollow = LocaleKey.Parse("_ui_shortcuts_unfollow");

    public static readonly LocaleKey NotTheirParcel = LocaleKey.Parse("_gift_refused_parcel");
    public static readonly LocaleKey PromisedToAnother = LocaleKey.Parse("_gift_refused_promised");
    public static readonly LocaleKey NoGift = LocaleKey.Parse("_gift_refused_item");
    public static readonly LocaleKey EnoughForToday = LocaleKey.Parse("_gift_refused_day");
    public static readonly LocaleKey EnoughForThisWeek = LocaleKey.Parse("_gift_refused_week");
}
