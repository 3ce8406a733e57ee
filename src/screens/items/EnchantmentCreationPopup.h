#pragma once

#include "screens/items/EnchantableItemEntry.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

struct JobTask;

/// Lets the player use an enchantment scroll: either read it for experience, or enchant an item with it.
class EnchantmentCreationPopup : public BaseHardPopup
{
    VIEW_MODEL(EnchantmentCreationPopup)
    WIDGET(title)
    WIDGET(target)      ///< the selected item
    WIDGET(targetName)  ///< the item's name, or a request to select an item
    WIDGET(noJewellery) ///< visible if the player has no item for this scroll
    WIDGET(readDescription)
    WIDGET(read)
    WIDGET(enchant)
    ROWS(EnchantableItemEntry, items)

public:
    EnchantmentCreationPopup();

    /// Opens the popup. It keeps the arguments when it closes, so that `Show` can open it again.
    void Setup(const JobTask &task, const Item &scrollItem);

    void OnSelectItem(const Item &item);
    void OnReadButtonPressed();
    void OnEnchantButtonPressed();

private:
    std::vector<const Item *> FindCandidates() const;
    void Refresh();
    void ShowSelection();

    const JobTask *task = nullptr;
    const Item *scrollItem = nullptr;
    const Item *selectedItem = nullptr;
};
