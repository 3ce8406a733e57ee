#include "state/clanevents/ClanEventParty.h"

#include "messages/ClanMessages.h"
#include "messages/CombatMessages.h"
#include "tests/LogLines.h"
#include "tests/state/SignedInPlayer.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/LoadingPopup.h"
#include "ui/popups/Popups.h"
#include "ui/popups/SoftPopupManager.h"

using enum ClanEventType;

namespace
{
/// The local player is Ann, a member of the clan Gulls.
class ClanEventPartyTest : public testing::Test
{
protected:
    static LoginDataMessage InAClan()
    {
        auto snapshot = Snapshot(SamplePlayer());
        snapshot.GuildName = "Gulls";
        snapshot.Members = {{"Ann", {.IsOnline = true}}, {"Bo", {.IsOnline = true}}};
        return snapshot;
    }
    void FillInventory(int freeSlots)
    {
        auto &inventory = game.player.Inventory;
        for (const auto &[id, item] : ItemDatabase::ItemList)
            if (inventory.GetFreeInventorySpace() > freeSlots && item->EquipmentSlot == EquipmentSlot::None &&
                id != ItemDatabase::GOLD_ITEM_ID && !inventory.ContainsItem(id))
                inventory.AddItem(ItemDatabase::GetItem(id), 1, false);
    }
    /// Closes the confirmation dialog and returns its text. Returns an empty text if no dialog is open.
    std::string TakeDialogText()
    {
        const auto &popup = *game.popups.GetPopup<ConfirmationPopup>();
        const std::string text = popup.IsOpen() ? popup.question.Text() : "";
        Popups::CloseAll();
        return text;
    }

    SignedInPlayer game{InAClan()};
    const ClanEventParty &party = game.clanEventParty;
};
} // namespace

TEST_F(ClanEventPartyTest, EndsForPlayersWhomTheServerRemoves)
{
    game.Receive(JoinClanEventMessage{.Username = "Bo",
                                      .EventType = Gathering,
                                      .ExistingParticipants = std::vector<std::string>{"Ann", "Cid", "Bo"}});
    game.Receive(LeaveClanEventMessage{.Username = "Cid", .EventType = Gathering});
    EXPECT_EQ(party.Participants(), (std::set<std::string>{"Ann", "Bo"}));
    EXPECT_EQ(party.EventType(), Gathering);
    SoftPopupManager toasts;
    game.Receive(LeaveClanEventMessage{.Username = "Ann", .EventType = Gathering});
    EXPECT_EQ(party.EventType(), None) << "the player has joined another party";
    Clock::Step(1);
    ASSERT_EQ(toasts.activeMessages.Size(), 1);
    EXPECT_EQ(toasts.activeMessages[0].message.Text(), "clan_member_left_the_event");
}

/// The player leaves the party, but the server starts the event before it receives the request to leave. The
/// player must then leave the event as well.
TEST_F(ClanEventPartyTest, LeavesAnEventThatStartedBeforeThePlayerLeftTheParty)
{
    NetworkClient::SendData(LeaveClanEventMessage{.EventType = Gathering});
    game.sent.Clear();
    Clock::Step(5);
    game.Receive(StartClanEventMessage{.ParticipatingPlayers = {{{.Username = "Ann"}, {.Username = "Bo"}}},
                                       .EventType = Gathering});
    EXPECT_FALSE(game.clanEvent.IsActiveAndLocalPlayerIsParticipating());
    game.sent.Take<LeaveMinigameMessage>();
}

TEST_F(ClanEventPartyTest, SendsRequestsOnlyOnceWhileUnanswered)
{
    constexpr auto spider = ClanEventBossType::MalignantSpider;
    const auto &bossParty = game.clanBossParty;
    const auto askTwice = [](const auto &ask) {
        ask();
        Clock::Step(6); // The loading popup has timed out.
        Popups::CloseAll();
        ask();
    };
    const auto isLoading = [this] { return game.popups.GetPopup<LoadingPopup>()->IsOpen(); };

    askTwice([] { ClanBossParty::RequestToJoin(spider); });
    game.sent.Take<JoinClanBossFightMessage>();
    EXPECT_TRUE(game.sent.IsEmpty());
    game.Receive(JoinClanBossFightMessage{
        .Username = "Bo", .BossType = spider, .ExistingParticipants = {{"Ann", "Bo"}}});
    EXPECT_TRUE(isLoading()) << "the message was no response to the player's request";
    game.Receive(RecentlyDiedToClanBossMessage{.SecondsUntilCanRejoin = 5});
    EXPECT_FALSE(isLoading());

    askTwice(ClanBossParty::Start);
    game.sent.Take<StartClanBossFightMessage>();
    EXPECT_TRUE(game.sent.IsEmpty());
    game.Receive(ErrorMessage{.Error = ErrorType::GenericFailure});
    game.AcknowledgeRequests();
    askTwice([&] { bossParty.Leave(); });
    game.sent.Take<LeaveClanBossFightMessage>();
    EXPECT_TRUE(game.sent.IsEmpty());
    game.Receive(LeaveClanBossFightMessage{
        .Username = "Ann", .BossType = spider, .LeaveReason = ClanBossLeaveReason::PlayerLeft});
    EXPECT_FALSE(isLoading());
    EXPECT_FALSE(bossParty.Boss());

    askTwice([] { ClanEventParty::RequestToJoin(CombatBigExpDaily); });
    game.sent.Take<JoinClanEventMessage>();
    EXPECT_TRUE(game.sent.IsEmpty());
    game.player.GameMode = GameMode::Ironman; // Ironmen start an event without a confirmation dialog.
    askTwice([this] { party.Start(false); });
    game.sent.Take<StartClanEventMessage>();
    EXPECT_TRUE(game.sent.IsEmpty());
}

TEST_F(ClanEventPartyTest, ShowsWaitingMembersOfAnEventThatWasNeverPlayed)
{
    game.Receive(GuildEventLobbyStatesMessage{.States = {{.EventType = Crafting, .MembersInParty = 2}}});
    ASSERT_TRUE(party.States().Contains(Crafting));
    EXPECT_EQ(party.States().At(Crafting).MembersInParty, 2);
}

TEST_F(ClanEventPartyTest, WarnsOfLittleSpaceForEventRewards)
{
    struct Case {
        int freeSlots;
        const char *whenJoining, *whenInvited;
    };
    constexpr auto warning = "missing_inventory_space_clan_events";
    for (const auto &[freeSlots, whenJoining, whenInvited] :
         {Case{7, "", "join_party_invite_confirmation"}, {6, warning, warning}}) {
        FillInventory(freeSlots);
        ClanEventParty::RequestToJoin(Gathering);
        EXPECT_EQ(TakeDialogText(), whenJoining) << freeSlots;
        ClanEventParty::AcceptInvitation(Gathering);
        EXPECT_EQ(TakeDialogText(), whenInvited) << freeSlots;
        game.sent.Clear();
        Requests::Clear();
        ClanEventParty::RequestToJoin(CombatBigExpDaily);
        EXPECT_EQ(game.sent.Take<JoinClanEventMessage>().EventType, CombatBigExpDaily) << freeSlots;
    }
}

TEST_F(ClanEventPartyTest, AsksOnceIfTheInventoryFillsWhileTheDialogIsOpen)
{
    FillInventory(7);
    ClanEventParty::AcceptInvitation(Gathering);
    FillInventory(6);
    game.popups.GetPopup<ConfirmationPopup>()->accept.click();
    EXPECT_EQ(TakeDialogText(), "");
    game.sent.Take<JoinClanEventMessage>();
}

TEST_F(ClanEventPartyTest, AsksForConfirmationBeforeLootIsLost)
{
    FillInventory(0);
    const auto drop = std::ranges::find_if(ItemDatabase::ItemList, [this](const auto &entry) {
        return !game.player.Inventory.ContainsItem(entry.first) && entry.first != ItemDatabase::GOLD_ITEM_ID;
    });
    game.Receive(StartCombatMessage{.TaskId = 0});
    game.Receive(PlayerHitsEnemyMessage{.Damage = 3, .Loot = {{drop->first, 1}}});
    ASSERT_FALSE(game.fight.Loot.LootedItems().IsEmpty());
    game.AcknowledgeRequests();
    game.sent.Clear();

    ClanEventParty::RequestToJoin(Gathering);
    auto &question = *game.popups.GetPopup<ConfirmationPopup>();
    EXPECT_EQ(question.question.Text(), "missing_inventory_space_clan_events");
    question.accept.click();
    constexpr auto losesLoot = "leave_combat_item_warning";
    EXPECT_EQ(TakeDialogText(), losesLoot);
    ClanEventParty::AcceptInvitation(Gathering);
    EXPECT_EQ(TakeDialogText(), losesLoot);
    EXPECT_TRUE(game.sent.IsEmpty());
    ClanBossParty::RequestToJoin(ClanEventBossType::MalignantSpider);
    game.sent.Take<JoinClanBossFightMessage>(); // the server keeps the loot until there is room
}

TEST_F(ClanEventPartyTest, KeepsTheStatesIfNewOnesAreInvalid)
{
    const auto receiveStates = [](const char *states) {
        NetworkEvents::OnGuildStateReceived(ReceiveGuildStateMessage{.EventStates = states});
    };
    receiveStates(R"({"Gathering": {"MaxCompletions": 3}, "3": {"MaxCompletions": 1, "MembersInParty": 2}})");
    const LogLines log;
    for (const auto *unreadable : {"{", "[1]", R"({"Gathering": 7})", R"({"Sailing": {}})"})
        receiveStates(unreadable);
    EXPECT_EQ(log.Count("Cannot read the states of the clan's events"), 4);
    receiveStates("");
    ASSERT_EQ(party.States().Size(), 2);
    EXPECT_EQ(party.States().At(Gathering).MaxCompletions, 3);

    game.Receive(GuildEventLobbyStatesMessage{
        .States = {{.EventType = CombatBigExpDaily, .EventIsCurrentlyRunning = true}}});
    const auto &hunt = party.States().At(CombatBigExpDaily);
    EXPECT_TRUE(hunt.EventIsRunning);
    EXPECT_EQ(hunt.MembersInParty, 0);
    EXPECT_EQ(hunt.MaxCompletions, 1);
}
