#include "state/raids/RaidRows.h"

#include "messages/RaidMessages.h"
#include "session/MessageRows.h"
#include "session/NetworkEvents.h"
#include "state/player/PlayerData.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/popups/Popups.h"

void RegisterRaidRows()
{
    MessageRows::Add<StartRaidMessage>([](const auto &message) {
        NetworkEvents::OnRaidStarted(message);
        NavigationManager::OnTabChanged(); // closes what was open, so the warning comes after it
        if (PlayerData::Instance().Inventory.IsFull())
            Popups::ShowLocalized("raid_started_inventory_is_full");
    });
}
