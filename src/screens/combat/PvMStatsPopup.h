#pragma once

#include "base/OrderedMap.h"
#include "data/Enums.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

/// How often one boss has been killed.
class StatDisplay : public Screen
{
    SCREEN(StatDisplay)
    WIDGET(line)

public:
    using Screen::Screen;

    void Setup(const std::pair<PvmStatType, int> &stat);
};

/// The bosses killed and the raids won, by the player or by a whole clan.
class PvMStatsPopup : public BaseHardPopup
{
    SCREEN(PvMStatsPopup)
    WIDGET(totalBossKills)
    ROWS(StatDisplay, bosses)
    WIDGET(reckoningOfTheGods)
    WIDGET(guardiansOfTheCitadel)

public:
    void Setup(const OrderedMap<PvmStatType, int> &stats);
};
