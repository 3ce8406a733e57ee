#pragma once

#include "screens/clan/ClanUpgradeEntry.h"

/// The clan's tab of upgrades, which help all its members.
class GuildUpgradesUI : public Screen
{
    SCREEN(GuildUpgradesUI)
    WIDGET(unlockedCount)
    ROWS(ClanUpgradeEntry, upgrades)

public:
    explicit GuildUpgradesUI(Screen *parent);

protected:
    void OnShown() override;

private:
    void Refresh();
};
