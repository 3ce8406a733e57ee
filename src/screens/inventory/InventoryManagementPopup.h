#pragma once

#include "data/Enums.h"
#include "engine/LocalizationManager.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"
#include "ui/widgets/RectBehaviour.h"
#include "ui/widgets/Toggle.h"

/// One item category in the list that sets the sort order. `title` is a `RectBehaviour`, a widget that the
/// player can drag.
class ItemCategoryEntry : public ViewModel
{
    VIEW_MODEL(ItemCategoryEntry)
    CONTROL(RectBehaviour, title)

public:
    using DragCallback = std::function<void(ItemCategoryEntry &, QPointF)>;

    ItemCategory Category = ItemCategory::None;

    explicit ItemCategoryEntry(ViewModel *parent);

    /// `onDrag` receives the position of the pointer during a drag.
    void Setup(ItemCategory category, int index, DragCallback onDrag);
    /// Sets the category's position in the list ("sibling index"), which is shown before its name.
    void UpdateSiblingIndex(int index);

private:
    DragCallback onDrag;
};

/// Sorts the inventory or the clan vault by item category. The player sets the order of the categories.
class InventoryManagementPopup : public BaseHardPopup
{
    VIEW_MODEL(InventoryManagementPopup)
    WIDGET(title)
    WIDGET(sort)
    WIDGET(resetCategories)
    CONTROL(Toggle, saveOrder) ///< saves the order of the categories on this device when sorting
    ROWS(ItemCategoryEntry, entries)

public:
    InventoryManagementPopup();

    void SetupForPlayerInventory() { Open(false, "inventory_management"); }
    void SetupForClanVault() { Open(true, "clan_vault_management"); }

    void OnSortButtonPressed();
    void OnResetCategoriesPressed();

    /// Moves an entry up (`by` = -1) or down (`by` = 1).
    Q_INVOKABLE void step(int index, int by) { Move(index, index + by); }

private:
    void Open(bool clanVault, std::string_view titleKey);
    void ShowCategories(const std::vector<ItemCategory> &order);
    std::vector<ItemCategory> GetOrder();
    void ReorderEntriesBasedOnPosition(const ItemCategoryEntry &dragged, QPointF pointer);
    void Move(int from, int to);
    bool MaySort() const;
    void Sort();

    bool isClanVault = false;
    double nextSortAt = 0;
    Language shownLanguage = Language::None;
};
