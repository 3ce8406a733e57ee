#pragma once

#include "screens/clan/GuildVaultItem.h"
#include "ui/LazyRows.h"

/// The clan's second tab: what lies in the vault, and how much more fits in.
class GuildVaultUI : public Screen
{
    SCREEN(GuildVaultUI)
    WIDGET(gold) ///< a press takes some of it out
    WIDGET(space)
    WIDGET(extraSpace) ///< places that tokens have added
    WIDGET(manage)
    WIDGET(empty)
    LAZY_ROWS(GuildVaultItem, GuildVaultItem::Stack, items)

public:
    explicit GuildVaultUI(Screen *parent);

protected:
    void OnShown() override;

private:
    void Refresh();
};
