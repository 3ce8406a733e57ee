#pragma once

#include "screens/clan/GuildVaultItem.h"
#include "ui/LazyRows.h"

/// The vault tab of the clan page, with its items, gold and free slots.
class GuildVaultUI : public ViewModel
{
    VIEW_MODEL(GuildVaultUI)
    WIDGET(gold) ///< a click opens the popup for withdrawing gold
    WIDGET(usedSlots)
    WIDGET(purchasedSlots)
    WIDGET(manage)
    WIDGET(emptyText)
    LAZY_ROWS(GuildVaultItem, GuildVaultItem::Stack, items)

public:
    explicit GuildVaultUI(ViewModel *parent);

protected:
    void OnShown() override;

private:
    void Refresh();
};
