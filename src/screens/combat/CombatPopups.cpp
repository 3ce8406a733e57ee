#include "screens/combat/CombatPopups.h"

#include "data/combat/CombatZones.h"
#include "messages/CombatMessages.h"
#include "screens/combat/BossDefeatedPopup.h"
#include "screens/combat/CombatContentPage.h"
#include "screens/combat/CombatLootPopup.h"
#include "screens/combat/CombatTaskStatsPopup.h"
#include "screens/combat/LoginPopupCombatOfflineProgression.h"
#include "screens/combat/PvMStatsPopup.h"
#include "screens/combat/group/EmojiSelectionPopup.h"
#include "screens/combat/group/GroupCombatLootPopup.h"
#include "screens/combat/group/GroupOffers.h"
#include "session/MessageRows.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/popups/PopupManager.h"

namespace
{
/// The player may have left the zone since he asked.
void ShowOpenLobbies(const ReceiveOpenCombatLobbiesByZoneMessage &message)
{
    auto *page = dynamic_cast<CombatContentPage *>(NavigationManager::Instance().ActivePage());
    const int zone = page ? page->GetCurrentlyViewedCombatZoneId() : -1;
    GroupOffers::SetupOpenCombatLobbies(zone < 0 ? "" : CombatZones::Names().at(size_t(zone)),
                                        message.Lobbies);
}
} // namespace

void RegisterCombatPopups(PopupManager &popups)
{
    popups.Register<BossDefeatedPopup>();
    popups.Register<CombatLootPopup>();
    popups.Register<CombatTaskStatsPopup>();
    popups.Register<EmojiSelectionPopup>();
    popups.Register<GroupCombatLootPopup>();
    popups.Register<LoginPopupCombatOfflineProgression>();
    popups.Register<PvMStatsPopup>();
    MessageRows::Add<ReceiveOpenCombatLobbiesByZoneMessage>(ShowOpenLobbies);
}
