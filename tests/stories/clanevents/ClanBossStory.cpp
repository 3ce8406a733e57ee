/*
 * Drives clan boss fights from the party to the loot and checks that client and server agree on
 * them. Console commands set health and start the bots' fights, which keeps the fights short,
 * while clicks and messages do what a player would do. The sync check registered here compares the
 * party while no fight runs, and the health of the boss and of every fighter once one does. Waits
 * poll a condition, because the moment of a hit is not fixed.
 */
#include "tests/stories/clanevents/ClanBossStory.h"
#include "server/NetworkSimulation.h"
#include "server/clanevents/ClanBosses.h"
#include "server/clanevents/ClanCups.h"

#include "screens/combat/CombatTaskStatsPopup.h"
#include "screens/player/ProfilePanel.h"
#include "state/combat/AutoEatSettings.h"

using namespace SampleItems;
using enum ClanEventBossType;

namespace
{
const SyncCheck clanBoss("clan boss", [](const Player &serverPlayer, PracticeServer &server) {
    const auto &fight = ClanBossFightManager::Instance();
    auto *battle = server.ClanBosses.FindByPlayer(serverPlayer);
    // Both sides must agree on whether there is a fight before anything is read from it, since
    // battle is null without one.
    ASSERT_EQ(fight.IsActive(), battle != nullptr);
    if (!battle) {
        // Without a fight only the party is compared: the client shows a boss exactly when the
        // server lists partners for the player.
        EXPECT_EQ(ClanBossParty::Instance().Boss() != nullptr,
                  !server.ClanBosses.PartnersOf(serverPlayer).empty());
        return;
    }
    EXPECT_EQ(fight.EnemyHealth(), battle->EnemyHealth);
    // Equal counts together with the lookup by id below mean that neither side has a fighter the
    // other lacks.
    ASSERT_EQ(fight.Fighters().Size(), battle->Fighters().size());
    for (const auto &fighter : battle->Fighters())
        EXPECT_EQ(fight.Fighters().At(fighter.Id).CurrentHealth, fighter.Health) << fighter.Player->Username;
});
} // namespace

TEST_F(ClanBossStory, ASecondBossIsUnlockedByKillingTheFirst)
{
    // Gives the arrow a bonus against the first boss, so the damage in that fight passes through
    // the monster-specific boost.
    ChangeGameData([](Json &document) {
        for (auto &item : document.at("Items").at("Items").as_array())
            if (item.at("ItemId").as_int64() == Arrow)
                item.as_object()["MonsterDefensiveBoost"] =
                    JsonObject{{"DamageBoost", 10}, {"WeakMonsters", JsonArray{"malignant_spider"}}};
    });
    ann.Equipment = {{Greatsword, Arrow}, 2};
    ann.AddItem(Haunch, 20);
    // Two kills are not yet enough for the second boss. The kill made later in this test is the
    // third and unlocks it.
    server->Console.Run("boss-kills Ann MalignantSpider 2");
    OwnClan().Guild.ClanCredits = 100;
    PlayInAClan("deputy");
    OpenBoss(SkeletonWarrior);
    TakeScreenshot("clan-boss-page");
    Click(BossPage().enterParty);
    EXPECT_EQ(NextMessage(), Text("clan_boss_kill_requirements_not_met"));
    CloseMessage();

    EnterParty(MalignantSpider);
    Click(BossParty().inviteClan);
    EXPECT_EQ(NextMessage(), Text("invited_guild_members_count"));
    CloseMessage();
    Synchronize(); // the bots' delay before they accept starts when the server has sent the invitations
    AdvanceTime(2.5);
    // Ann and two bots.
    ASSERT_TRUE(WaitUntil([] { return ClanBossParty::Instance().Participants().size() == 3; }));
    AdvanceTime(0.3);
    TakeScreenshot("clan-boss-party");
    StartFight();
    // Low health makes Ann eat, which shows as fewer than the 20 haunches she started with.
    server->Console.Run("fighter-health Ann 20");
    ASSERT_TRUE(FightsUntil([] { return Held(Haunch) < 20; }));
    ASSERT_TRUE(FightsUntil([] { return Fight().Statistics->PlayerDamageDealt > 0; }));
    TakeScreenshot("clan-boss-fight");
    ExpectSynchronized();

    Click(FightPage().statistics);
    Click(Popup<CombatTaskStatsPopup>().toggleView);
    Popup<CombatTaskStatsPopup>().Close();
    AdvanceTime(0.3);
    // Leaving the view does not leave the fight. It continues behind a banner, which leads back to
    // it and disappears there.
    Click(FightPage().leaveView);
    EXPECT_TRUE(CombatActiveStaticPopup::Instance().IsActive());
    Open(Content::HomePage);
    EXPECT_EQ(ActivePage<ProfilePanel>().activity.Text(), Text("profile_current_activity_clan_boss"));
    TakeScreenshot("clan-boss-banner");
    Click(CombatActiveStaticPopup::Instance().returnToCombat);
    EXPECT_TRUE(FightPage().IsActive());
    EXPECT_FALSE(CombatActiveStaticPopup::Instance().IsActive());
    KillBoss();
    // Without the automatic upgrade a single kill ends the fight.
    EXPECT_FALSE(Fight().IsActive());
    EXPECT_TRUE(Popup<ClanBossDefeatedPopup>().IsOpen());
    AdvanceTime(0.3);
    TakeScreenshot("clan-boss-loot");
    Popup<ClanBossDefeatedPopup>().Close();
    // Only the kill in the fight counts for the cup, not the two set through the console.
    EXPECT_EQ(server->ClanCups.Running().ByClan.At("Lanternkeepers").At("MalignantSpiderKills").Amount, 1);
    ExpectSynchronized();

    OpenBoss(SkeletonWarrior);
    Click(BossPage().buyModifiers);
    auto &modifiers = Popup<ClanBossModifiersPopup>().modifiers;
    // The modifiers arrive from the server after the popup has opened.
    ASSERT_TRUE(WaitUntil([&] { return modifiers.Size() == 2; }));
    AdvanceTime(0.3);
    // A slow connection keeps the purchase unanswered long enough to click the same button again.
    NetworkSimulation::Delay = 4;
    Click(modifiers[0].tiers[0].purchase);
    Confirm();
    AdvanceTime(5.5); // the loading popup has closed, the response is still in flight
    Click(modifiers[0].tiers[0].purchase);
    EXPECT_FALSE(Popup<ConfirmationPopup>().IsOpen()) << "a second purchase would buy the next tier";
    // One tier costs 40 of the clan's 100 credits. Another purchase would leave a different
    // amount, and the delay is removed only after this response has arrived.
    ASSERT_TRUE(WaitUntil([] { return GuildManager::GetOurGuild().ClanCredits == 60; }));
    NetworkSimulation::Delay = 0;
    AdvanceTime(0.3);
    EXPECT_TRUE(modifiers[0].tiers[0].purchased.IsVisible());
    TakeScreenshot("clan-boss-modifiers");
    Popup<ClanBossModifiersPopup>().Close();
    EXPECT_EQ(BossPage().modifiers[0].nameAndTier.Text(), "Faster attacks: tier 1");

    // The upgrade is written into both copies by hand, because no purchase happens that would tell
    // the client about it.
    OwnClan().Guild.AddUnlockedUpgrade(UpgradeType::clan_upgrade_auto_clan_boss);
    GuildManager::GetOurGuild().AddUnlockedUpgrade(UpgradeType::clan_upgrade_auto_clan_boss);
    EnterParty(SkeletonWarrior);
    StartFight();
    // The faster attacks bought above already apply to this fight.
    EXPECT_EQ(Fight().SharedPlayerAttackSpeedMs, 2800);
    // With the upgrade the boss returns after each kill, so two kills fall into one fight and
    // their loot adds up.
    KillBoss();
    KillBoss();
    EXPECT_TRUE(Fight().IsActive());
    EXPECT_EQ(Fight().FightLoot().Kills, 2);
    // The loot popup appears although the fight goes on, and has to be closed before the page can
    // be used.
    Popup<ClanBossDefeatedPopup>().Close();
    AdvanceTime(0.3);
    ExpectSynchronized();
    Click(FightPage().loot);
    EXPECT_TRUE(Popup<ClanBossDefeatedPopup>().IsOpen());
    Popup<ClanBossDefeatedPopup>().Close();
    AdvanceTime(0.3);
    Click(FightPage().leaveFight);
    Confirm();
    ASSERT_TRUE(WaitUntil([] { return !Fight().IsActive(); }));
    Synchronize();
    EXPECT_EQ(BossPage().playersInFight.Text(), "Fighting now: 0");
    ExpectSynchronized();
}

TEST_F(ClanBossStory, APlayerCanJoinARunningFightAndDie)
{
    PlayInAClan();
    AutoEatSettings::Set(PlayerToggleableSetting::AutoEat, true);
    AutoEatSettings::SetThreshold(85);
    // A bot opens the party and starts the fight, so Ann finds it already running and enters it
    // directly instead of a party.
    server->Console.Run("boss Signe party MalignantSpider");
    server->Console.Run("boss Signe start");
    Synchronize();
    OpenBoss(MalignantSpider);
    Click(BossPage().enterParty);
    EXPECT_EQ(NextMessage(), Text("entered_active_clan_boss_fight"));
    CloseMessage();
    EXPECT_EQ(Fight().Fighters().Size(), 2);
    Synchronize();
    // The setting was made on the client. The server must know it too, since it is the side that
    // holds the player.
    EXPECT_EQ(ann.AutoEatPercentage, 85);
    EXPECT_NE(FightPage().runtime.Text().find(" - "), std::string::npos);
    // With 1 health left the next hit kills Ann, even though she eats automatically.
    server->Console.Run("fighter-health Ann 1");
    ASSERT_TRUE(FightsUntil([] { return Fight().LocalPlayerIsDead(); }));
    AdvanceTime(0.3);
    TakeScreenshot("clan-boss-fallen");
    ExpectSynchronized();

    Click(FightPage().leaveFight);
    // A fallen player is asked a different question from one who leaves alive.
    EXPECT_EQ(Popup<ConfirmationPopup>().question.Text(), Text("leave_clan_boss_fight_dead_confirmation"));
    Confirm();
    ASSERT_TRUE(WaitUntil([] { return !Fight().IsActive(); }));
    OpenBoss(MalignantSpider);
    Click(BossPage().enterParty);
    // Only the fixed part of the message is compared, because the remaining time varies.
    EXPECT_NE(NextMessage().find("You can fight again in"), std::string::npos);
    CloseMessage();
    ExpectSynchronized();
    // The bot's fight must end without Ann, or it would stay occupied.
    ASSERT_TRUE(FightsUntil([this] {
        return server->ClanBosses.PartnersOf(server->Bots[BotName::Signe].Player).empty();
    })) << "the bots must leave the fight";
}

TEST_F(ClanBossStory, AcceptingAnEventInvitationClosesTheFightView)
{
    PlayInAClan();
    EnterParty(MalignantSpider);
    StartFight();
    server->Console.Run("event-party Signe Gathering");
    server->Console.Run("event-invite Signe");
    Synchronize();
    AdvanceTime(0.5);
    TapToast("invites you to a clan event");
    EXPECT_EQ(Popup<ConfirmationPopup>().question.Text(), Text("join_party_invite_confirmation"));
    Confirm();
    ASSERT_TRUE(WaitUntil([] { return ClanEventParty::Instance().Participants().contains("Ann"); }));
    // Joining the event party only replaces the view. The boss fight keeps running, and the banner
    // still offers the way back.
    EXPECT_FALSE(FightPage().IsActive());
    EXPECT_TRUE(Party().IsActive());
    EXPECT_TRUE(GetViewModel<CombatActiveStaticPopup>().IsActive());
    TakeScreenshot("event-party-in-a-boss-fight");
    EXPECT_TRUE(Fight().IsActive()) << "the fight continues until the event begins";
    ExpectSynchronized();
}

TEST_F(ClanBossStory, TwoPlayersSeeTheSameFight)
{
    auto &bo = AddPlayer("Bo");
    server->Console.Run("clan-join Bo Lanternkeepers member");
    auto other = Join(bo);
    PlayInAClan();
    NetworkClient::SendData(StartCombatMessage{.TaskId = 0});
    Synchronize();
    Open(Content::Combat);
    auto &ownFight = FightManager::Instance();
    ownFight.ImmediatelyBeginCombat(TaskDatabase::GetTask(TaskType::Combat, 0));
    // There must be loot before the boss fight starts, or the later check that it was collected
    // would prove nothing.
    ASSERT_TRUE(FightsUntil([&] { return !ownFight.Loot.LootedItems().Stacks().empty(); }));

    other.Send(JoinClanBossFightMessage{.BossType = MalignantSpider});
    other.Send(InviteClanToBossFightMessage{.BossType = MalignantSpider});
    // Bo's party and invitation must have reached the server before Ann accepts.
    Synchronize(other);
    ClanBossParty::AcceptInvitation(MalignantSpider);
    AdvanceTime(0.2);
    Confirm();
    ASSERT_TRUE(WaitUntil([] { return ClanBossParty::Instance().Participants().contains("Ann"); }));
    EXPECT_TRUE(ownFight.IsRunning()) << "the player's own fight continues until the boss fight begins";
    EXPECT_TRUE(CombatActiveStaticPopup::Instance().IsActive());

    std::vector<std::string> received;
    const auto record = [&](const auto &message) { received.push_back(ToJson(message)); };
    // Subscribing before the fight starts ensures that Ann's record includes its first message.
    const auto strikes = NetworkEvents::OnClanBossPlayersAttackedEnemy.Subscribe(record);
    const auto blows = NetworkEvents::OnClanBossEnemyAttackedPlayers.Subscribe(record);
    other.Send(StartClanBossFightMessage());
    ASSERT_TRUE(WaitUntil([] { return Fight().IsActive(); }));
    // The start of the boss fight, not joining the party, is what ends the player's own fight.
    EXPECT_FALSE(ownFight.IsRunning());
    EXPECT_TRUE(ownFight.Loot.LootedItems().Stacks().empty()) << "the loot was collected";
    EXPECT_EQ(other.Await<StartClanBossFightMessage>().ParticipatingPlayers->size(),
              Fight().Fighters().Size());
    ASSERT_TRUE(FightsUntil([&] { return received.size() >= 6; }));
    // Bo's client has to catch up first, as it must hold every message Ann has recorded.
    Synchronize(other);
    // Await needs the message type at compile time, so the recorded number selects the branch.
    // Comparing the whole JSON text covers every field.
    for (const auto &message : received)
        if (MessageCodec::ReadMessageNumber(ParseJson(message)) ==
            int(ClanBossPlayersAttackedEnemyMessage::Type))
            EXPECT_EQ(message, ToJson(other.Await<ClanBossPlayersAttackedEnemyMessage>()));
        else
            EXPECT_EQ(message, ToJson(other.Await<ClanBossEnemyAttackedPlayersMessage>()));
    ExpectSynchronized();
}
