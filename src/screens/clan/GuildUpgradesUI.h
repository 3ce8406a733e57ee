#pragma once

#include "screens/clan/ClanUpgradeEntry.h"

/// The upgrades tab of the clan page.
class GuildUpgradesUI : public ViewModel
{
    VIEW_MODEL(GuildUpgradesUI)
    WIDGET(unlockedCount)
    ROWS(ClanUpgradeEntry, upgrades)

public:
    explicit GuildUpgradesUI(ViewModel *parent);

protected:
    void OnShown() override;

private:
    void Refresh();
};
