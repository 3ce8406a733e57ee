#pragma once

#include "screens/items/EnchantableItemEntry.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

struct JobTask;

/// Asks what to do with an enchantment scroll: read it, or enchant one of the items that take it.
class EnchantmentCreationPopup : public BaseHardPopup
{
    SCREEN(EnchantmentCreationPopup)
    WIDGET(title)
    WIDGET(target)      ///< the chosen item
    WIDGET(targetName)  ///< or what to do first
    WIDGET(noJewellery) ///< no item takes the scroll
    WIDGET(readDescription)
    WIDGET(read)
    WIDGET(enchant)
    ROWS(EnchantableItemEntry, items)

public:
    EnchantmentCreationPopup();

    /// They are kept when it closes, so that `Show` brings it back as it was.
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
