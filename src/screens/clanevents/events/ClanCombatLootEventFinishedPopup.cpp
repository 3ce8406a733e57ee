#include "screens/clanevents/events/ClanCombatLootEventFinishedPopup.h"

#include "data/clanevents/ClanEventRules.h"
#include "data/skilling/JobTask.h"
#include "state/clanevents/ClanEventFight.h"
#include "state/player/PlayerData.h"
#include "ui/text/Markup.h"

ClanCombatLootEventFinishedPopup::ClanCombatLootEventFinishedPopup()
{
}

void ClanCombatLootEventFinishedPopup::Setup(bool isAtTheEnd)
{
    players.Fill(ClanEventFight::Instance().LootReceivers());
    noRewards.SetVisible(players.Size() == 0);
    noRewards.SetMarkup(
        Markup::Localized(Inventory().IsFull() ? "minigame_rewards_wait" : "minigame_no_rewards"));
    const auto *enemy = isAtTheEnd ? ClanEventRules::FindEnemy() : nullptr;
    title.SetMarkup(enemy ? Markup::Localized("boss_defeated_title", {Markup::Localized(enemy->Name)})
                          : Markup::Localized("loot"));
    Show();
}
