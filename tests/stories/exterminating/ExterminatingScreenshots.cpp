/*
 * Registers pictures of the exterminating popups and page: each case gives a player a fixed state,
 * signs her in, and opens one screen directly, without the clicks a player would need.
 */
#include "screens/combat/CombatTaskStatsPopup.h"
#include "screens/exterminating/ExterminatingPopup.h"
#include "state/combat/CombatSessionStatsTracker.h"
#include "tests/SampleItems.h"
#include "tests/stories/Screenshot.h"

using namespace SampleItems;

SCREENSHOT(Story, ExterminatingPopup, ExterminatingShopUnlockEntry)
{
    auto &ysolde = AddPlayer("Ysolde Farrow");
    ysolde.Exterminating = {.Points = 1234, .Unlocks = {ExterminatingShopUnlockType::AutoComplete}};
    Play(ysolde);
    Popups::Open<ExterminatingPopup>();
}

SCREENSHOT(Story, CombatTaskStatsPopup)
{
    auto &ysolde = AddPlayer("Ysolde Farrow");
    ysolde.Equipment.ItemIds = {Greatsword};
    Play(ysolde);
    const auto tracker = std::make_shared<CombatSessionStatsTracker>();
    tracker->PlayerDamageDealt = 1234;
    tracker->PlayerDamageTaken = 321;
    tracker->EnemiesKilled = 12;
    tracker->AddLoot(Ore, 40);
    // Lets the tracker age ten minutes before the popup opens, so that hourly rates have a time
    // span to refer to; 12 kills in 600 seconds correspond to 72 per hour.
    Clock::Step(600);
    const auto *boar = ExterminatingDatabase::FindMonster("thorn_boar");
    Popups::Open<CombatTaskStatsPopup>(boar, tracker, boar->UsedAttackStyle, boar->AttackStyleWeakness);
}

SCREENSHOT(Story, ExterminatingContentPage, UITaskExterminating, ExterminatingMonsterEntry)
{
    auto &ysolde = AddPlayer("Ysolde Farrow");
    ysolde.Exterminating.Assignment = ActiveExterminatingAssignment{
        .AssigningExpertId = 1, .MonsterName = "thorn_boar", .KillsRequired = 25, .KillsAcquired = 11};
    Play(ysolde);
    Open(Content::Exterminating);
}
