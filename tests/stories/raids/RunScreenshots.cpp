/*
 * Shows the raid screens and their popups without a raid on the server. Enter starts a raid on the
 * client and feeds it the network events that a server would send: activities, loot and equipment.
 * Fight builds on it with a battle in progress. Each screenshot calls one of the two first,
 * because the popups and later events refer to the running raid, and then waits for the picture to
 * settle.
 */
#include "data/skilling/TaskDatabase.h"
#include "screens/raids/popups/EnemySimpleStatsPopup.h"
#include "screens/raids/popups/RaidNodesPopup.h"
#include "screens/raids/popups/RaidPlayerStatsPopup.h"
#include "screens/raids/popups/RaidSummaryPopup.h"
#include "tests/stories/Screenshot.h"
#include "tests/stories/raids/RaidStory.h"

using namespace SampleItems;

namespace
{
/// A raid with six players that exists only on the client.
class ClientRaidStory : public RaidStory
{
protected:
    void Enter(RaidType type)
    {
        // The server has no such raid, so these comparisons would fail; they are switched off
        // before the game starts.
        for (const auto *check : {"raid", "experience", "health"})
            SkipSyncCheck(check);
        Play(ann);
        using enum RaidPhase;
        const bool isCitadel = type == RaidType::GuardiansOfTheCitadel;
        const StartRaidMessage message{
            .RaidType = type,
            .Nodes = isCitadel
                         ? std::vector{InitialPreparation, Battle, SubsequentPreparation, Battle,
                                       SubsequentPreparation, Battle, End}
                         : std::vector{InitialPreparation, Battle, SubsequentPreparation, Battle, Boss, End},
            .MeleeEnemies = 16,
            .ArcheryEnemies = 16,
            .MagicEnemies = 16};
        std::vector<RaidPlayerInfoToRelayToJoiningPlayer> party;
        for (const auto *name : {"Ann", "Maren", "Ysolde Farrow", "Bo", "Torvald", "Sunniva"})
            party.push_back({.Username = name, .MaxHealth = 45});
        Raid().StartRaid(party, RaidsDatabases::TryGetRaidLevelInfoByRaidType(type), message);
        // Ysolde Farrow and Torvald are left out, so the picture has idle members beside busy
        // ones, and two who share an activity.
        const std::pair<const char *, TaskType> busy[] = {{"Ann", TaskType::Mining},
                                                          {"Maren", TaskType::Mining},
                                                          {"Bo", TaskType::Crafting},
                                                          {"Sunniva", TaskType::Woodcutting}};
        for (const auto &[name, work] : busy)
            NetworkEvents::OnRaidPlayerStartedPrepActivity(
                {.Username = name, .TaskType = work, .TaskTimeMs = 4000});
        for (const int itemId :
             {int(Ore), int(BronzeBar), int(SpruceLog), int(CookedFish), int(Arrow), int(Helm)})
            NetworkEvents::OnRaidAddLootToVault(itemId, 12, 1);
        // Ann gets several pieces and Ysolde Farrow a single one, while the other four wear
        // nothing from these events.
        for (const int itemId : {int(Spear), int(Helm), int(Shield)})
            NetworkEvents::OnRaidPlayerEquippedItem({.Username = "Ann", .ItemId = itemId});
        NetworkEvents::OnRaidPlayerEquippedItem({.Username = "Ysolde Farrow", .ItemId = Bow});
        AdvanceTime(1.5);
    }
    void Fight()
    {
        Enter(RaidType::ReckoningOfTheGods);
        // Puts six enemies of two alternating kinds on the field; the attacks below need the one
        // at index 0.
        NetworkEvents::OnRaidCombatStarted({.FirstBatchOfEnemyIds = {0, 1, 0, 1, 0, 1}});
        AdvanceTime(0.5);
        // Both hits go to the same enemy, 14 damage in total.
        for (const auto *name : {"Ann", "Ysolde Farrow"})
            NetworkEvents::OnRaidPlayerAttackedEnemy({.PlayerUsername = name, .EnemyIndex = 0, .Damage = 7});
        // Bo's damage equals the maximum health of 45 set in Enter, while Maren's 12 is only part
        // of hers, so the members differ in health.
        NetworkEvents::OnRaidEnemyAttackedPlayers(
            {.DamagedPlayers = {{"Maren", {.Damage = 12}}, {"Bo", {.Damage = 45}}}});
        AdvanceTime(0.4);
    }
    // Throws when no raid is running, so enter one first.
    static const JobTask &Warden() { return CurrentRaid().LevelInfo.Enemies.front(); }
};
} // namespace

SCREENSHOT(ClientRaidStory, RaidScreen, RaidActivityList, RaidPrepActivity, RaidEquipment, RaidMemberEntry)
{
    Enter(RaidType::ReckoningOfTheGods);
    AdvanceTime(8); // until the toasts have closed
}

SCREENSHOT(ClientRaidStory, RaidBattle, RaidPlayerEntry, RaidEnemyEntry)
{
    Fight();
}

SCREENSHOT(ClientRaidStory, CitadelSiege, FortressBar, RaidCitadelEnemy)
{
    Enter(RaidType::GuardiansOfTheCitadel);
    // The raid begins with preparation, so the battle phase has to start before the citadel can
    // hit anyone. The next event then removes 5 of the 16 magic enemies.
    NetworkEvents::OnRaidPhaseStarted(RaidPhase::Battle);
    NetworkEvents::OnRaidCitadelHitEnemy({.EnemyType = RaidCitadelEnemyType::Magic, .EnemiesKilled = 5});
    AdvanceTime(2);
}

SCREENSHOT(ClientRaidStory, RaidTaskSelectionPopup, RaidTaskSelectionEntry)
{
    Enter(RaidType::ReckoningOfTheGods);
    Popups::Open<RaidTaskSelectionPopup>(TaskType::Foraging);
    AdvanceTime(8);
}

SCREENSHOT(ClientRaidStory, RaidNodesPopup, RaidNodeEntry)
{
    Enter(RaidType::GuardiansOfTheCitadel); // the raid with more stages
    Popups::Open<RaidNodesPopup>();
    AdvanceTime(8);
}

SCREENSHOT(ClientRaidStory, EnemySimpleStatsPopup)
{
    Fight();
    // Fight must come first, since Warden reads the enemy from the running raid.
    Popups::Open<EnemySimpleStatsPopup>(Warden(), 8);
    AdvanceTime(8);
}

SCREENSHOT(ClientRaidStory, RaidPlayerStatsPopup)
{
    Enter(RaidType::ReckoningOfTheGods);
    // Fills the popup from the local player, so no member has to be clicked.
    Popups::Prepare<RaidPlayerStatsPopup>().SetupLocalPlayer();
    AdvanceTime(8);
}

SCREENSHOT(ClientRaidStory, RaidSummaryPopup, RaidSummaryPlayerEntry)
{
    Fight();
    // Rewards are given for two of the six players, so the summary shows entries with and without
    // one.
    NetworkEvents::OnRaidEnded({.Rewards = {{"Maren", {Gold, 12'000}}, {"Bo", {226, 2}}}});
    AdvanceTime(1);
}

SCREENSHOT(ClientRaidStory, Raid2SummaryPlayerEntry, RaidSummaryPopup)
{
    Enter(RaidType::GuardiansOfTheCitadel);
    // Ends the raid straight from the preparation, as the summary needs no battle before it. The
    // raid type decides which kind of player entry appears.
    NetworkEvents::OnRaidEnded({.Rewards = {{"Maren", {Gold, 12'000}}, {"Bo", {227, 2}}}});
    AdvanceTime(1);
}
