/*
 * Puts the clan boss screens into a state worth a picture. Scenes before a fight use the server,
 * while the fight scenes raise the client's network events by hand, as if messages had arrived.
 * Those fights have no counterpart on the server, so the scenes must switch off the sync checks
 * that would compare the two.
 */
#include "tests/stories/Screenshot.h"
#include "tests/stories/clanevents/ClanBossStory.h"

using namespace SampleItems;
using enum ClanEventBossType;

namespace
{
/// Shows a clan boss fight with that many players. The fight exists only on the client.
void ShowBossFight(int fighters)
{
    StartClanBossFightMessage message{.BossType = OtherWorldlyGolem, .PlayerAttackSpeedMs = 3000};
    auto &players = message.ParticipatingPlayers.emplace();
    // A player's id equals the position in this list, with Ann at 0. The damage below names the
    // ids 0 to 2, so at least three fighters are needed.
    for (int i = 0; i < fighters; ++i)
        players.push_back({i == 0 ? "Ann" : "Companion " + std::to_string(i), std::uint8_t(i), 90, 90});
    NetworkEvents::OnClanBossFightStarted(message);
    AdvanceTime(0.5);
    NetworkEvents::OnClanBossPlayersAttackedEnemy(
        {.PlayerDamagesByIndex = {{0, 25}, {1, 250}, {2, 0}}, .PlayerAttackIntervalMs = 2800});
    // One player can take several hits in a single message, and the list of the killed is separate
    // from the damage: only player 2 falls.
    NetworkEvents::OnClanBossEnemyAttackedPlayers(
        {.PlayerDamagesByIndex = {{0, {30, 60}}, {1, {50, 70, 115}}, {2, {90, 0}}},
         .PlayersKilledById = {2}});
}
} // namespace

SCREENSHOT(ClanBossStory, ClanBossEntryView, ClanBossPartyModifierText, ClanBossKillRequirementEntry)
{
    PlayInAClan();
    OpenBoss(OtherWorldlyGolem);
}

SCREENSHOT(ClanBossStory, GuildBossPartyView)
{
    PlayInAClan();
    // Sending the message directly skips the clicks through the boss page.
    NetworkClient::SendData(JoinClanBossFightMessage{.BossType = MalignantSpider});
    Synchronize();
}

SCREENSHOT(ClanBossStory, ClanBossFightPage)
{
    PlayInAClan();
    ShowBossFight(20);
    AdvanceTime(0.2);
    SkipSyncCheck("clan boss"); // the fight exists only on the client
    SkipSyncCheck("experience");
}

SCREENSHOT(ClanBossStory, ClanBossFightPlayerEntry, ClanBossFightPlayerFood)
{
    PlayInAClan();
    ShowBossFight(3);
    AdvanceTime(0.2);
    SkipSyncCheck("clan boss"); // the fight exists only on the client
    SkipSyncCheck("experience");
}

SCREENSHOT(ClanBossStory, ClanBossModifiersPopup, ClanBossPopupModifierEntry, ClanBossModifierTierEntry)
{
    PlayInAClan();
    Popups::Open<ClanBossModifiersPopup>(*ClanBossDatabase::ClanBossInfos.At(SkeletonWarrior));
    Synchronize();
}

SCREENSHOT(ClanBossStory, ClanBossDefeatedPopup, ClanBossPlayerLootEntry, ClanBossLootEntry)
{
    PlayInAClan();
    ShowBossFight(3);
    // A long name that owns three of the five entries, two of them gold, puts the layout to the
    // test. The names need not belong to the fighters above.
    const std::string longest = "Wolfgang the Eldest";
    ClanBossFightManager::Instance().ApplyLoot({.BossType = OtherWorldlyGolem,
                                                .Loot = {{Gold, 3200, "Signe"},
                                                         {226, 2, longest},
                                                         {740, 1, longest},
                                                         {Gold, 1250, longest},
                                                         {Gold, 900, "Tjark"}}});
    SkipSyncCheck("clan boss"); // the fight exists only on the client
    SkipSyncCheck("experience");
}
