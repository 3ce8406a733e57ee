#include "state/clanevents/ClanEventParty.h"

#include "state/clanevents/ClanEventRows.h"
#include "tests/state/SignedInPlayer.h"

TEST(ClanEventPartyTest, IsOverForWhomeverTheServerTakesOut)
{
    SignedInPlayer game;
    RegisterClanEventRows();
    const auto &party = game.clanEventParty;
    constexpr auto event = ClanEventType::Gathering;
    game.Receive(JoinClanEventMessage{.Username = "Bo",
                                      .EventType = event,
                                      .ExistingParticipants = std::vector<std::string>{"Ann", "Cid", "Bo"}});
    game.Receive(LeaveClanEventMessage{.Username = "Cid", .EventType = event});
    EXPECT_EQ(party.Participants(), (std::set<std::string>{"Ann", "Bo"}));
    EXPECT_EQ(party.EventType(), event);
    game.Receive(LeaveClanEventMessage{.Username = "Ann", .EventType = event});
    EXPECT_EQ(party.EventType(), ClanEventType::None) << "she has joined another party";
}
