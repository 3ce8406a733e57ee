#include "screens/combat/BossDefeatedPopup.h"

#include "data/settings/SettingsManager.h"
#include "state/player/PlayerData.h"
#include "ui/look/ItemAppearance.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

void BossDefeatedPopup::Open(const JobTask &task, const Item &itemReceived, int itemAmount,
                             std::string_view playerReceivingLoot)
{
    if (SettingsManager::DontShowLootPopupInCombat())
        Log::Info("Not showing loot popup in boss fight");
    else
        Popups::Open<BossDefeatedPopup>(task, itemReceived, itemAmount, playerReceivingLoot);
}

void BossDefeatedPopup::Setup(const JobTask &task, const Item &itemReceived, int itemAmount,
                              std::string_view playerReceivingLoot)
{
    const bool isOurs = PlayerData::IsOwnName(playerReceivingLoot);
    title.SetMarkup(Markup::Localized("boss_defeated_title", {Markup::Localized(task.Name)}));
    ItemAppearance::ShowIcon(item, itemReceived);
    ItemAppearance::ShowName(itemName, itemReceived);
    amount.SetText("x" + std::to_string(itemAmount));
    description.SetMarkup(
        isOurs ? Markup::Localized("boss_defeated_loot_desc")
               : Markup::Localized("boss_defeated_other_player_got_loot_desc", {playerReceivingLoot}));
    Show();
}
