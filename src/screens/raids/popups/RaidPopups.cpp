#include "screens/raids/popups/RaidPopups.h"

#include "messages/RaidMessages.h"
#include "screens/raids/lobby/RaidOffers.h"
#include "screens/raids/popups/EnemySimpleStatsPopup.h"
#include "screens/raids/popups/RaidNodesPopup.h"
#include "screens/raids/popups/RaidPlayerStatsPopup.h"
#include "screens/raids/popups/RaidSummaryPopup.h"
#include "screens/raids/popups/RaidTaskSelectionPopup.h"
#include "session/MessageRows.h"
#include "ui/popups/Popups.h"

void RegisterRaidPopups(PopupManager &popups)
{
    popups.Register<EnemySimpleStatsPopup, RaidNodesPopup, RaidPlayerStatsPopup, RaidSummaryPopup,
                    RaidTaskSelectionPopup>();
    MessageRows::AddAnswer<ReceiveOpenReckoningOfTheGodsLobbiesMessage>(
        [](const auto &message) { RaidOffers::SetupOpenRaidLobbies(message.Lobbies, message.RaidType); });
    MessageRows::Add<RaidPlayerStatsMessage>([](const auto &stats) {
        Popups::Prepare<RaidPlayerStatsPopup>().SetupRemotePlayer(stats.Username, stats.Levels);
    });
}
