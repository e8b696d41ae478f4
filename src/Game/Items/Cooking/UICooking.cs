using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Input;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Items;

/// <summary>The shelf of ingredients, the cookbooks, and the pot with what would come of it.</summary>
public sealed class UICooking : UIScreen
{
    const int AdequacySteps = 5;

    readonly List<UICookingItem> shelf = [];
    readonly List<UICookingItem> pot = [];
    GameStateCookingSelectIngredients kitchen = null!;
    CookingItem? cItemSelect;

    [Authored]
    Template UIICookingItemPref = null!,
        potItemPref = null!,
        recipeLinePref = null!;

    [Authored]
    SceneObject UICookingItemsPanel = null!,
        potPanel = null!,
        recipesPanel = null!;

    /// <summary>Stand in for ingredients, recipes and a dish while there are none.</summary>
    [Authored]
    SceneObject noIngredients = null!,
        noRecipes = null!,
        emptyPot = null!;

    [Authored]
    Label recipeFinalName = null!,
        cookingStyleName = null!,
        ingredientsAmount = null!,
        energy = null!;

    [Authored]
    Picture recipeImg = null!;

    /// <summary>How well the ingredients fit the recipe.</summary>
    [Authored]
    Bar sliderAdecuacyPer = null!;

    [Authored]
    UICommonShortcuts UIshortcuts = null!;

    static UIActions Keys => InputManager.inputs.UI;

    public void RemoveIngredient() => PutBack(cItemSelect);

    public void CreateRecipe()
    {
        if (!Cook())
            return;
        var dish = kitchen.Dish!.LoadItem()!;
        GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
        PlayerManager.get.EquipItem(dish);
    }

    public void RecordRecipe() => CookOnCamera(RecordingStates.CapturableCooking);

    public void StreamVideoGame() => CookOnCamera(StreamingStates.Cooking);

    /// <summary>The hint for going back hears the same key.</summary>
    protected override void OnCancel(InputContext context) { }

    protected override void WhenStarted()
    {
        kitchen = GameStateManager.get.GetGameState<GameStateCookingSelectIngredients>(ItemStates.Cooking)!;
        foreach (var item in kitchen.Ingredients)
        {
            var entry = UIICookingItemPref.Instantiate<UICookingItem>(UICookingItemsPanel)!;
            entry.button.onClick.AddListener(() => Add(item));
            entry.button.onEnter.AddListener(() => Focus(item));
            shelf.Add(entry);
        }
        for (int i = 0; i < GameStateCookingSelectIngredients.MAX_INGREDIENTS; i++)
        {
            var unit = potItemPref.Instantiate<UICookingItem>(potPanel)!;
            unit.button.onClick.AddListener(() => PutBack(unit.CookingItem));
            pot.Add(unit);
        }
        foreach (var recipe in kitchen.cookingStylesAvailable.SelectMany(book => book.recipes))
        {
            var line = recipeLinePref.Instantiate<Caption>(recipesPanel)!;
            (line.Text, line.Detail) = (recipe.name.locale, recipe.IngredientNames);
        }
        noIngredients.SetActive(shelf.Count == 0);
        noRecipes.SetActive(kitchen.cookingStylesAvailable.Count == 0);
        UIshortcuts.ShowShortcut(Keys.Cancel, "_ui_shortcuts_back", OnDoCancelAction);
        SetFirstSelected(shelf.FirstOrDefault()?.Object, forceSelection_keyboard: true);
        UpdateRecipe();
    }

    void Focus(CookingItem item)
    {
        cItemSelect = item;
        UpdateShorcuts();
    }

    void Add(CookingItem item)
    {
        if (kitchen.AddIngredient(item))
            UpdateRecipe();
    }

    void PutBack(CookingItem? item)
    {
        if (item != null && kitchen.RemoveIngredient(item))
            UpdateRecipe();
    }

    /// <summary>Asks first for the drone and the player's energy, so that no ingredients are spent on a video that cannot be made.</summary>
    void CookOnCamera(StateName filming)
    {
        if (!DataManager.get.drone.CanBeginProject())
            return;
        if (!GameStateManager.get.GetGameState<GameStateCapturable>(filming)!.GetScreenplays().Exists(screenplay => screenplay.HasEnergy))
            NotificationManager.get.AddError("_error_message_not_enough_energy");
        else if (Cook())
            GameStateManager.get.ChangeGameState(filming);
    }

    /// <summary>Cooks, and makes the dish the subject of a video or stream that follows.</summary>
    bool Cook()
    {
        if (!kitchen.CreateRecipe())
            return false;
        SoundManager.get.PlaySound("cooking");
        UIInventorySelectionData.Shared.ResetSelectedAndEvents();
        UIInventorySelectionData.Shared.AddSelectedItem(kitchen.Dish!);
        return true;
    }

    void UpdateRecipe()
    {
        var outcome = kitchen.RecipeSelected;
        bool isEmpty = kitchen.ingSelected.Count == 0;
        for (int i = 0; i < shelf.Count; i++)
            shelf[i].Show(kitchen.Ingredients[i], GameStateCookingSelectIngredients.UnitsLeft(kitchen.Ingredients[i]));
        for (int i = 0; i < pot.Count; i++)
            pot[i].Show(kitchen.ingSelected.ElementAtOrDefault(i), 1);
        ingredientsAmount.Text = $"{kitchen.ingSelected.Count}/{pot.Count}";
        recipeFinalName.Text = isEmpty ? LocaleManager.getLiteral("_ui_cooking_empty_pot") : outcome.GetName(kitchen.DefFoodResult);
        cookingStyleName.Text = outcome.cookingStyle?.Item.id.Locale ?? (isEmpty ? "" : LocaleManager.getLiteral("_ui_cooking_no_recipe"));
        energy.Text = LocaleManager.formatNumber(outcome.energy);
        sliderAdecuacyPer.Value = MathF.Floor(outcome.adequacyPercent * AdequacySteps) / AdequacySteps;
        recipeImg.Object.SetActive(!isEmpty);
        emptyPot.SetActive(isEmpty);
        if (Inventory.LoadItemPrefab(kitchen.Result) is { } dish)
        {
            recipeImg.Sprite = dish.icon;
            Inventory.ReleaseItemPrefab(dish);
        }
        UpdateShorcuts();
    }

    void UpdateShorcuts()
    {
        bool canCook = kitchen.ingSelected.Count > 0;
        bool canAdd = cItemSelect != null && kitchen.ingSelected.Count < pot.Count && GameStateCookingSelectIngredients.UnitsLeft(cItemSelect) > 0;
        // The entry in focus hears this key itself.
        Hint(canAdd, Keys.Submit, "_ui_shortcuts_add_ing", null);
        Hint(kitchen.ingSelected.Contains(cItemSelect), Keys.AlternateButton2, "_ui_shortcuts_remove_ing", RemoveIngredient);
        Hint(canCook, Keys.AlternateButton1, "_ui_shortcuts_create_recipe", CreateRecipe);
        Hint(canCook, Keys.RightShoulder, "_ui_shortcuts_record_recipe", RecordRecipe);
        Hint(canCook && DataManager.get.db.ScreenplayDiscovery.IsDiscovered("LiveCooking"), Keys.LeftShoulder, "_ui_shortcuts_stream_recipe", StreamVideoGame);
    }

    void Hint(bool isOffered, InputAction key, string label, Action? action)
    {
        if (isOffered)
            UIshortcuts.ShowShortcut(key, label, action);
        else
            UIshortcuts.HideShortcut(key);
    }
}
