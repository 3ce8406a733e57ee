/*
 * Builds one button for each row of a table of filters and keeps one of them selected. A click
 * stores the filter and updates the buttons before `OnPressed` is emitted, so that listeners
 * already read the new value from `ActiveFilter`.
 */
#include "screens/inventory/InventorySortingButtons.h"

namespace
{
struct ItemTypeFilter {
    SortingType Type;
    std::string_view NameKey;
    std::string_view Icon;
};

// The order of the rows is the order in which the buttons are added. `SortingType::None` stands
// for no filter.
constexpr ItemTypeFilter Filters[] = {
    {SortingType::None, "all_items", "inventory"},
    {SortingType::Weapon, "filter_weapons", "weapon"},
    {SortingType::Armor, "filter_armour", "body"},
    {SortingType::Tools, "filter_tools", "pickaxe"},
    {SortingType::Consumables, "filter_food", "roast"},
    {SortingType::RawFood, "filter_raw_food", "raw"},
    {SortingType::Potions, "filter_potions", "potion"},
    {SortingType::Resources, "filter_resources", "log"},
    {SortingType::Gemstones, "filter_gemstones", "gemstone"},
    {SortingType::Scrolls, "filter_scrolls", "scroll"},
    {SortingType::Pets, "filter_pets", "pet"},
};
} // namespace

ItemFilterButton::ItemFilterButton(ViewModel *parent, SortingType type, std::string_view icon,
                                   std::string_view nameKey)
    : ViewModel(parent), Type(type)
{
    button.SetIcon(icon);
    name.SetKeyRuntime(nameKey);
    name.UpdateLocalization();
}

InventorySortingButtons::InventorySortingButtons(ViewModel *parent) : ViewModel(parent)
{
    for (const auto &[type, nameKey, icon] : Filters) {
        auto &button = buttons.Add(type, icon, nameKey).button;
        // Captures a copy of the type, so that each button reports its own.
        WhileActive(button.OnClick, [this, type = type] { OnSortingButtonPressed(type); });
    }
    // Starts with the button for all items selected, without notifying listeners.
    ClearHighlight();
}

void InventorySortingButtons::OnSortingButtonPressed(SortingType type)
{
    Highlight(type);
    OnPressed();
}

void InventorySortingButtons::Highlight(SortingType type)
{
    activeFilter = type;
    // Sets every button, not just the new one, so that the previous selection is switched off too.
    for (ItemFilterButton &entry : buttons)
        entry.button.SetValue(entry.Type == type);
}
