/*
 * Registers the five raid popups with the popup manager by type; a further raid popup needs its
 * include and its type added here.
 */
#include "screens/raids/popups/RaidPopups.h"

#include "screens/raids/popups/EnemySimpleStatsPopup.h"
#include "screens/raids/popups/RaidNodesPopup.h"
#include "screens/raids/popups/RaidPlayerStatsPopup.h"
#include "screens/raids/popups/RaidSummaryPopup.h"
#include "screens/raids/popups/RaidTaskSelectionPopup.h"
#include "ui/popups/PopupManager.h"

void RegisterRaidPopups(PopupManager &popups)
{
    popups.Register<EnemySimpleStatsPopup, RaidNodesPopup, RaidPlayerStatsPopup, RaidSummaryPopup,
                    RaidTaskSelectionPopup>();
}
