#pragma once

#include "base/OrderedMap.h"
#include "data/Enums.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

/// A row of the statistics, with the name of a boss and the number of kills.
class StatDisplay : public ViewModel
{
    VIEW_MODEL(StatDisplay)
    WIDGET(bossKills)

public:
    using ViewModel::ViewModel;

    void Setup(const std::pair<PvmStatType, int> &stat);
};

/// The boss kills and completed raids of a player or of a whole clan.
class PvMStatsPopup : public BaseHardPopup
{
    VIEW_MODEL(PvMStatsPopup)
    WIDGET(totalBossKills)
    ROWS(StatDisplay, bosses)
    WIDGET(reckoningOfTheGods)
    WIDGET(guardiansOfTheCitadel)

public:
    void Setup(const OrderedMap<PvmStatType, int> &stats);
};
