using Clipcaster.Game.Input;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Missions;

/// <summary>The app with today's orders, and below them those that the player has taken on.</summary>
public sealed class UINetworkOrders : UIScreen
{
    readonly List<UIQuestsItem> boxes = [];

    [Authored]
    Template _prefabBox = null!;

    [Authored]
    SceneObject _availableOrderListTransform = null!,
        _acceptedOrderListTransform = null!;

    [Authored]
    SceneObject _noMoreOrders = null!;

    [Authored]
    UIQuestInformation _ordersInfoPanel = null!;

    [Authored]
    UICommonShortcuts _shortcuts = null!;

    static MissionManager Missions => MissionManager.get;

    protected override void WhenStarted()
    {
        _shortcuts.ShowShortcut(InputManager.inputs.UI.CancelClick, "_ui_shortcuts_back", OnDoCancelAction);
        InitializeOrders();
    }

    /// <param name="hasTaken">What was taken stays chosen, so that a second press takes nothing else.</param>
    void InitializeOrders(bool hasTaken = false)
    {
        boxes.ForEach(box => box.Object.Destroy());
        boxes.Clear();
        var accepted = Missions.GetOpenedMissions(MissionType.Order);
        List(Missions.NewDailyOrders, _availableOrderListTransform);
        List(accepted, _acceptedOrderListTransform);
        _availableOrderListTransform.SetActive(Missions.NewDailyOrders.Count > 0);
        _availableOrderListTransform
            .Find("Heading")!
            .Get<LocaleTextReplacer>()!
            .SetLocale(Missions.CanTakeOrder ? "_ui_orders_offered" : "_ui_orders_offered_full");
        _noMoreOrders.SetActive(Missions.NewDailyOrders.Count == 0);
        // Tomorrow brings only as many orders as the open ones leave room for.
        bool isFull = accepted.Count >= Missions.MaxTerminalOrdersGapAmount;
        _noMoreOrders.GetInChildren<LocaleTextReplacer>(includeInactive: true)!.SetLocale(isFull ? "_ui_orders_full" : "_ui_orders_nothing");
        _acceptedOrderListTransform.SetActive(accepted.Count > 0);
        var chosen = hasTaken ? boxes.LastOrDefault() : boxes.FirstOrDefault();
        OnSelectOrder(chosen);
        SetFirstSelected(chosen?.Object, forceSelection_keyboard: true);
    }

    void List(IEnumerable<MissionLogic> orders, SceneObject list)
    {
        foreach (var order in orders)
        {
            var box = _prefabBox.Instantiate<UIQuestsItem>(list)!;
            box.Initialize(order, () => OnSelectOrder(box), onClick: null);
            boxes.Add(box);
        }
    }

    void OnSelectOrder(UIQuestsItem? chosen)
    {
        boxes.ForEach(box => box.Refresh(isChosen: box == chosen));
        _ordersInfoPanel.Object.SetActive(chosen != null);
        if (chosen != null)
            _ordersInfoPanel.UpdateInformation(chosen.Mission);

        var accept = InputManager.inputs.UI.ButtonsSubmit;
        _shortcuts.HideShortcut(accept);
        if (chosen?.Mission is OrderLogic offer && Missions.CanTakeOrder && Missions.NewDailyOrders.Contains(offer) && !MissionPlaces.IsLost(offer))
            _shortcuts.ShowShortcut(accept, "_ui_shortcuts_accept", () => AcceptOrder(offer));
    }

    void AcceptOrder(OrderLogic offer)
    {
        if (!IsUnread && Missions.AcceptOrder(offer))
            InitializeOrders(hasTaken: true);
    }
}
