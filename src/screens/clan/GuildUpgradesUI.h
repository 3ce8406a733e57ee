#pragma once

#include "screens/clan/ClanUpgradeEntry.h"

/// The upgrades tab of the clan page.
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
