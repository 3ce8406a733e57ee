/*
 * Checks that the clan boss page and its popups follow the server's messages. The tests pass
 * messages in with game.Receive, click buttons, and read back texts, visibility and the outgoing
 * messages in game.sent. Responses name a boss, and a view opened for the skeleton must ignore
 * those about the golem. Tiers last until midnight, so the fixture starts shortly before it and
 * two tests step the clock across.
 */
#include "data/settings/SettingsManager.h"
#include "engine/GameTime.h"
#include "screens/clanevents/ClanEventPopups.h"
#include "screens/clanevents/bosses/ClanBossDefeatedPopup.h"
#include "screens/clanevents/bosses/ClanBossEntryView.h"
#include "screens/clanevents/bosses/ClanBossModifiersPopup.h"
#include "tests/Texts.h"
#include "tests/state/SignedInPlayer.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/OpenPopup.h"

using enum ClanEventBossType;

namespace
{
using Tiers = OrderedMap<ClanBossModifierType, int>;
constexpr auto AttackSpeed = ClanBossModifierType::AttackSpeed;

/// The time is one minute before midnight.
class ClanBossPagesTest : public testing::Test
{
protected:
    ClanBossPagesTest()
    {
        UseEnglish();
        GameTime::Set(DateTime(2026, 12, 24, 23, 59));
        RegisterClanEventPopups(game.popups);
    }
    // The time is set through a static function, so without this reset it would leak into tests
    // that run afterwards.
    ~ClanBossPagesTest() override { GameTime::Reset(); }

    SignedInPlayer game;
    const ClanBossInfo &skeleton = *ClanBossDatabase::ClanBossInfos.At(SkeletonWarrior);
};
} // namespace

TEST_F(ClanBossPagesTest, ShowsTheTiersOfItsBossUntilMidnight)
{
    ViewModel parent;
    ClanBossEntryView page(&parent, skeleton);
    parent.SetActive(true);
    const auto &line = page.modifiers[0].nameAndTier;
    game.Receive(
        RequestClanBossInfoMessage{.BossType = SkeletonWarrior, .ActiveModifiers = Tiers{{AttackSpeed, 2}}});
    // Arrives after the skeleton's response: if the page accepted it, the line would change from
    // tier 2 to tier 1.
    game.Receive(RequestClanBossInfoMessage{.BossType = OtherWorldlyGolem,
                                            .ActiveModifiers = Tiers{{AttackSpeed, 1}}});
    EXPECT_EQ(line.Text(), "Faster attacks: tier 2") << "the response is about another boss";
    Clock::Step(59);
    EXPECT_EQ(line.Text(), "Faster attacks: tier 2");
    // 59 + 2 seconds after 23:59 is one second past midnight, so the tier falls back to 0 without
    // a new message from the server.
    Clock::Step(2);
    EXPECT_EQ(line.Text(), "Faster attacks: tier 0");
}

TEST_F(ClanBossPagesTest, AsksForTheBossKeyOnlyIfTheClanIsFighting)
{
    constexpr int griffin = 5;
    ViewModel parent;
    ClanBossEntryView page(&parent, *ClanBossDatabase::ClanBossInfos.At(MalignantSpider));
    parent.SetActive(true);
    game.Receive(StartCombatMessage{.TaskId = griffin});
    // With one fighter the click must send nothing, because the player's own fight goes on; with
    // none it must send something. The outbox is cleared in each round so that it holds just what
    // the click sent.
    for (const std::uint8_t fighters : {1, 0}) {
        game.Receive(RequestClanBossInfoMessage{.BossType = MalignantSpider, .PlayersInFight = fighters});
        game.sent.Clear();
        page.enterParty.click();
        EXPECT_EQ(game.sent.IsEmpty(), fighters > 0) << "joining a party does not end the player's fight";
    }
    EXPECT_TRUE(game.popups.GetPopup<ConfirmationPopup>()->IsOpen());
}

TEST_F(ClanBossPagesTest, SellsOnlyTheNextTierUntilMidnight)
{
    auto &popup = Popups::Open<ClanBossModifiersPopup>(skeleton);
    game.Receive(ClanBossModifierStatesMessage{.BossType = OtherWorldlyGolem,
                                               .ActiveModifiers = Tiers{{AttackSpeed, 2}}});
    EXPECT_EQ(popup.modifiers.Size(), 0) << "the response is about another boss";
    game.Receive(ClanBossModifierStatesMessage{.BossType = SkeletonWarrior,
                                               .ActiveModifiers = Tiers{{AttackSpeed, 1}}});
    // This must stop the test on failure, since the lines below index the list.
    ASSERT_EQ(popup.modifiers.Size(), 2);
    auto &tiers = popup.modifiers[0].tiers;
    // Index 0 is tier 1. With tier 1 bought, tier 2 (index 1) is for sale, and tier 3 (index 2)
    // has to wait for it.
    EXPECT_TRUE(tiers[0].purchased.IsVisible());
    EXPECT_TRUE(tiers[1].purchase.IsInteractable());
    EXPECT_FALSE(tiers[2].purchase.IsInteractable());
    Clock::Step(59);
    EXPECT_TRUE(popup.IsOpen());
    Clock::Step(2);
    EXPECT_FALSE(popup.IsOpen());
}

TEST_F(ClanBossPagesTest, DoesNotBuyATierThatAnotherMemberHasBought)
{
    Guild clan{.Name = "Lanternkeepers", .ClanCredits = 1000};
    clan.AllMembers.Add(game.player.Username, {.Rank = GuildRank::leader});
    game.clan.SetGuild(clan);
    auto &popup = Popups::Open<ClanBossModifiersPopup>(skeleton);
    game.Receive(ClanBossModifierStatesMessage{.BossType = SkeletonWarrior,
                                               .ActiveModifiers = Tiers{{AttackSpeed, 0}}});
    // The click leads to a confirmation, and Bo's purchase of the same tier arrives while it is
    // open. Accepting must then send nothing, or tier 1 would be requested twice.
    popup.modifiers[0].tiers[0].purchase.click();
    game.Receive(ClanBossPurchaseModifierPurchasedMessage{
        .Username = "Bo", .BossType = SkeletonWarrior, .ModifierType = AttackSpeed, .NewTier = 1});
    game.sent.Clear();
    game.popups.GetPopup<ConfirmationPopup>()->accept.click();
    EXPECT_TRUE(game.sent.IsEmpty());
}

TEST_F(ClanBossPagesTest, ClosesTheModifiersWhenThePlayerLeavesTheClan)
{
    game.clan.SetGuild(Guild{.Name = "Lanternkeepers"});
    auto &popup = Popups::Open<ClanBossModifiersPopup>(skeleton);
    game.clan.SetGuild(std::nullopt);
    EXPECT_FALSE(popup.IsOpen());
}

TEST_F(ClanBossPagesTest, KeepsTheLootOpenDuringTheNextKill)
{
    // This setting is static and outlives the fixture, so the test turns it off again at its end.
    SettingsManager::SetDontShowLootPopupInClanBossFight(true);
    EXPECT_FALSE(Popups::Open<ClanBossDefeatedPopup>(true).IsOpen());
    auto &popup = Popups::Open<ClanBossDefeatedPopup>(false);
    // The setting suppresses this popup. The suppressed call must not close the loot that is
    // already on screen.
    Popups::Open<ClanBossDefeatedPopup>(true);
    EXPECT_TRUE(popup.IsOpen());
    SettingsManager::SetDontShowLootPopupInClanBossFight(false);
}
