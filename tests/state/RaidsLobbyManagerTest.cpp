#include "engine/GameTime.h"
#include "messages/RaidMessages.h"
#include "tests/state/PlayerTest.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/popups/ConfirmationPopup.h"

namespace
{
constexpr auto Reckoning = RaidType::ReckoningOfTheGods;

/// The local player is Ann.
class RaidsLobbyManagerTest : public PlayerTest
{
protected:
    RaidsLobbyManagerTest() { SignIn(); }

    static void Create() { NetworkEvents::OnRaidLobbyCreated(Reckoning); }
    static void JoinedBy(const std::string &name) { NetworkEvents::OnRemotePlayerJoinedRaid(name, 30); }
    static void Left(std::string name, std::string newLeader = "")
    {
        NetworkEvents::OnPlayerLeftRaidsLobby(
            {.Username = std::move(name), .NewLeader = std::move(newLeader)});
    }
    /// The members, with `+` for ready and `-` for not ready, such as `Ann+ Bo-`.
    std::string Names() const
    {
        std::string names;
        if (const auto *party = game->raidParty.CurrentParty())
            for (const auto &member : party->Members)
                names += (names.empty() ? "" : " ") + member.Username + (member.IsReady ? '+' : '-');
        return names;
    }
};
} // namespace

TEST_F(RaidsLobbyManagerTest, TracksMembersAndReadyMarks)
{
    Create();
    EXPECT_EQ(Names(), "Ann+");
    EXPECT_TRUE(game->chat.GetChannelEntry(ChannelId::raid));
    game->raidParty.OpenLobby();
    for (const auto *name : {"Bo", "Cid", "Bo", "Dag"})
        JoinedBy(name);
    NetworkEvents::RaidsOnPlayerReadyStatusChanged("Bo", true);
    NetworkEvents::RaidsOnPlayerReadyStatusChanged("Nobody", true);
    EXPECT_EQ(Names(), "Ann+ Bo+ Cid- Dag-");
    Left("Bo");
    EXPECT_EQ(Names(), "Ann+ Cid- Dag-");

    Clock::Step(60);
    for (const auto *name : {"Eva", "Finn", "Gro"})
        JoinedBy(name);
    JoinedBy("The seventh");
    EXPECT_TRUE(game->raidParty.CurrentParty()->IsFull());
    const auto full = GetLocalizedValue("your_lobby_is_full_and_no_longer_public");
    EXPECT_EQ(std::ranges::count(Toasts(), full), 0);
    Clock::Step(0.6);
    EXPECT_EQ(std::ranges::count(Toasts(), full), 1);

    Left("Ann", "Cid");
    EXPECT_FALSE(RaidsLobbyManager::IsInRaidParty());
    EXPECT_FALSE(game->chat.GetChannelEntry(ChannelId::raid));
}

TEST_F(RaidsLobbyManagerTest, BecomesLeaderWhenTheLeaderLeaves)
{
    game->Receive(AcceptRaidInvitationMessage{
        .Username = "Ann",
        .ExistingPlayers = {{{.Username = "Bo"}, {.Username = "Cid"}, {.Username = "Ann"}}},
        .RaidType = Reckoning});
    EXPECT_EQ(Names(), "Bo+ Cid- Ann-");
    EXPECT_FALSE(game->raidParty.LocalPlayerIsRaidLeader());
    Left("Bo", "Cid");
    EXPECT_EQ(Names(), "Cid+ Ann-");
    Left("Cid", "Ann");
    EXPECT_TRUE(game->raidParty.LocalPlayerIsRaidLeader());
    EXPECT_TRUE(game->raidParty.CurrentParty()->EveryoneIsReady());
    EXPECT_EQ(game->raidParty.Opening().SecondsUntilNextOpening(), 0);
}

TEST_F(RaidsLobbyManagerTest, IgnoresInvalidMessages)
{
    NetworkEvents::OnRaidStarted({.RaidType = Reckoning, .Nodes = {RaidPhase::InitialPreparation}});
    NetworkEvents::OnRaidLobbyCreated(RaidType(9));
    NetworkEvents::OnLocalPlayerJoinedRaid({.Username = "Ann", .RaidType = Reckoning});
    JoinedBy("Bo");
    Left("Ann");
    EXPECT_EQ(Names(), "");
    Create();
    NetworkEvents::OnRaidStarted({.RaidType = RaidType(9), .Nodes = {RaidPhase::InitialPreparation}});
    NetworkEvents::OnRaidStarted({.RaidType = Reckoning});
    EXPECT_FALSE(game->raid.IsInRaid());
    EXPECT_EQ(Names(), "Ann+");
}

TEST_F(RaidsLobbyManagerTest, KeepsTheLastInvitationOfEachLeader)
{
    auto &manager = game->raidInvitations;
    const auto invite = [](const char *name, RaidType type) {
        NetworkEvents::OnPlayerInvitedToRaids(name, type);
    };
    invite("Bo", Reckoning);
    invite("Cid", Reckoning);
    invite("Bo", RaidType::GuardiansOfTheCitadel);
    invite("Ann", Reckoning); // The confirmation of her own invitation.
    ASSERT_EQ(manager.InvitationsByPlayersToRaids().Size(), 2u);
    EXPECT_EQ(manager.InvitationsByPlayersToRaids().At("Bo"), RaidType::GuardiansOfTheCitadel);

    manager.DeclineInvitation("Cid");
    EXPECT_EQ(game->sent.Take<RaidDeclineInvitationMessage>().InvitingPlayerName, "Cid");
    manager.AcceptInvitation("Bo");
    EXPECT_EQ(game->sent.Take<AcceptRaidInvitationMessage>().Username, "Bo");
    EXPECT_EQ(manager.InvitationsByPlayersToRaids().Size(), 1u);
    NetworkEvents::OnAttemptedToAcceptExpiredRaidInvitation();
    EXPECT_EQ(game->Message(), GetLocalizedValue("invitation_has_expired"));
    EXPECT_TRUE(manager.InvitationsByPlayersToRaids().IsEmpty());

    game->guestMode.UpdateGuestStatus(true, false);
    manager.AcceptInvitation("Bo");
    EXPECT_EQ(game->popups.GetPopup<ConfirmationPopup>()->question.Text(),
              GetLocalizedValue("feature_requires_registration"));
    EXPECT_TRUE(game->sent.IsEmpty());
}

TEST_F(RaidsLobbyManagerTest, CanBeJoinedWhileAnEventIsOnlyOffered)
{
    game->clanEvent.Offer(Skill::Mining, GameTime::Now() + std::chrono::minutes(5));
    game->raidInvitations.AcceptInvitation("Bo");
    EXPECT_EQ(game->sent.Take<AcceptRaidInvitationMessage>().Username, "Bo");
}

TEST_F(RaidsLobbyManagerTest, RequiresSpaceForRewards)
{
    FillSample();
    SignIn();
    const auto ask = [this](auto &way) {
        EXPECT_FALSE(way(Activity::RaidLobby, [] { ADD_FAILURE(); }));
        EXPECT_EQ(game->Message(), GetLocalizedValue("raid_inventory_full"));
        game->popups.CloseAllActivePopups();
    };
    ask(ActivityManager::Begin);
    ask(ActivityManager::Join);
    Create();           // The party was created when the inventory still had space.
    int tabChanges = 0; // Changing the tab could open a popup that asks the player to rate the game.
    const auto counting = NavigationManager::OnTabChanged.Subscribe([&] { ++tabChanges; });
    game->Receive(StartRaidMessage{.RaidType = Reckoning, .Nodes = {RaidPhase::InitialPreparation}});
    EXPECT_TRUE(game->raid.IsInRaid());
    EXPECT_EQ(game->Message(), GetLocalizedValue("raid_started_inventory_is_full"));
    EXPECT_EQ(tabChanges, 0);
}
