/*
 * Takes Ann through a raid party that she leads: gathering members, starting, losing and getting
 * ready again, with shorter tests for an ironman and a guest. Bo answers by messages and the bots
 * by themselves, so the tests wait for the party to reach a certain size and readiness before they
 * go on. The sync check defined first compares the client's party with the server's, member by
 * member.
 */
#include "screens/account/AccountVerificationPopup.h"
#include "screens/chat/ChatboxPopup.h"
#include "screens/inventory/LootInfoPopup.h"
#include "screens/party/GroupApplicationsPopup.h"
#include "screens/raids/popups/RaidPlayerStatsPopup.h"
#include "server/party/Parties.h"
#include "server/raids/RaidLobbies.h"
#include "state/chat/ChatboxManager.h"
#include "state/combat/CombatTeamManager.h"
#include "state/party/GroupApplicationManager.h"
#include "tests/stories/raids/RaidLobbyStory.h"

namespace
{
const SyncCheck party("raid party", [](const Player &serverPlayer, PracticeServer &server) {
    const auto *shown = RaidsLobbyManager::Instance().CurrentParty();
    const auto *party = server.Parties.FindByPlayer<RaidParty>(serverPlayer);
    // Both sides must agree on whether there is a party. As a fatal check it also protects the
    // pointers used below: after it, either both are null or neither is.
    ASSERT_EQ(shown != nullptr, party != nullptr);
    if (!shown)
        return;
    EXPECT_EQ(shown->Level->RaidType, party->Level.RaidType);
    EXPECT_EQ(shown->Leader, party->Leader().Username);
    // Fatal as well, because the loop indexes both lists with the same i.
    ASSERT_EQ(shown->Members.size(), party->Members.size());
    for (size_t i = 0; i < party->Members.size(); ++i) {
        EXPECT_EQ(shown->Members[i].Username, party->Members[i].Player->Username);
        // The client has to show the leader at index 0 as ready whatever the server's flag says.
        // With a false flag on the server, member 0 is still expected to be ready, but member 1 is
        // not.
        EXPECT_EQ(shown->Members[i].IsReady, i == 0 || party->Members[i].IsReady);
    }
});
} // namespace

TEST_F(RaidLobbyStory, TheLeaderFormsAPartyAndStartsTheRaid)
{
    // Ann needs a clan before the game starts, as inviteClan later fills the party from it.
    Console("clan-join Ann Lanternkeepers");
    Play(Ann());
    auto other = Join(bo);
    Open(Content::Raids);
    TakeScreenshot("raid-entry");
    EXPECT_TRUE(Raids().entryPages[0].requirements.IsVisible());
    Press(Raids().entryPages[0].loot);
    EXPECT_TRUE(Popup<LootInfoPopup>().IsOpen());
    Popup<LootInfoPopup>().close.click();
    CreateParty(RaidType::ReckoningOfTheGods);
    ExpectParty("Ann");
    EXPECT_TRUE(Lobby().start.IsVisible()) << "the leader may start alone";
    TakeScreenshot("raid-lobby-alone");

    // A member of a raid party can enter a combat lobby, but neither start a fight there nor
    // create a combat team; both give the same message.
    EnterLobby(Turkey);
    Click(Page().lobby.startFight);
    ExpectMessage("leave_raid_party_first");
    CombatTeamManager::Instance().CreateTeam();
    ExpectMessage("leave_raid_party_first");
    Press(Page().lobby.leaveLobby);
    Open(Content::Raids);

    Invite("Zoe");
    ExpectMessage("player_not_found_by_username");
    Invite("Bo");
    // Bo may accept only after the invitation has reached him.
    other.Await<InvitePlayerToRaidsMessage>();
    other.Send(AcceptRaidInvitationMessage{.Username = "Ann"});
    ASSERT_TRUE(WaitUntil([] { return Names() == "Ann Bo"; }));
    // The button disappears because Bo has joined without being ready, and returns once he is.
    EXPECT_TRUE(WaitUntil([&] { return !Lobby().start.IsVisible(); }));
    other.Send(MarkRaidMemberReadyMessage());
    ASSERT_TRUE(AreReady(2));
    EXPECT_TRUE(WaitUntil([&] { return Lobby().start.IsVisible(); }));
    Press(Lobby().recruiting.inviteClan);
    ExpectMessage("invited_guild_members_count");
    // Ann and Bo are two, so two clan members have to join and get ready.
    ASSERT_TRUE(AreReady(4));

    Press(Lobby().recruiting.openLobby);
    CloseMessage();
    const auto &applications = GroupApplicationManager::Instance().RaidApplications();
    ASSERT_TRUE(Happens([&] { return applications.size() == 1; })); // the bot Sunniva has applied
    Console("raid Runa apply Ann");
    Synchronize();
    Press(Lobby().recruiting.applications);
    auto &applicants = Popup<GroupApplicationsPopup>().applicants;
    auto &dialog = Popup<ConfirmationPopup>();
    ASSERT_EQ(applicants.Size(), 2u);
    // Declining the dialog for entry 1 adds nobody. Entry 0 is then accepted, and the party
    // expected below shows that this is Runa, who makes it five.
    Press(applicants[1].button);
    Press(dialog.decline);
    Press(applicants[0].button);
    Press(dialog.accept);
    ASSERT_TRUE(AreReady(5));
    ExpectParty("Ann Bo Signe Tjark Runa");
    AdvanceTime(8); // until the toasts have closed
    TakeScreenshot("raid-lobby-leader");

    Press(Lobby().members[1].button);
    auto &levels = Popup<RaidPlayerStatsPopup>();
    EXPECT_EQ(levels.title.Text(), "Bo");
    // This asks a question of its own. Declining it must leave Bo in the party, so that the plain
    // kick below still has someone to remove.
    Press(levels.kickAndBlock);
    EXPECT_EQ(dialog.title.Text(), "Remove for good?");
    Press(dialog.decline);
    Press(levels.kick);
    Press(dialog.accept);
    EXPECT_TRUE(Message().starts_with("Bo")) << Message();
    CloseMessage();
    ExpectParty("Ann Signe Tjark Runa");
    ExpectSynchronized();

    Press(Raids().chat.button);
    ASSERT_TRUE(WaitUntil([&] { return Popup<ChatboxPopup>().IsOpen(); }));
    // Must come before lines is bound below, since that refers to the channel active at that
    // moment.
    ChatboxManager::Instance().Select(ChannelId::raid);
    AdvanceTime(0.3);
    Type("to the gates\n");
    const auto &lines = ChatboxManager::Instance().ActiveChannel().Lines;
    // Ann's own line and one from each of Signe, Tjark and Runa make four.
    ASSERT_TRUE(Happens([&] { return lines.size() >= 4; })) << "each bot responds";
    Popup<ChatboxPopup>().close.click();
    AdvanceTime(0.3);

    Press(Lobby().start);
    ASSERT_TRUE(WaitUntil([] { return RaidManager::Instance().IsInRaid(); }));
    EXPECT_EQ(RaidManager::Instance().Running()->Players.size(), 4u);
    ExpectSynchronized();
    Console("raidrun Ann battle");
    ASSERT_TRUE(Happens([] { return RaidManager::Instance().Running()->IsFighting(); }));
    Console("raidrun Ann lose");
    ASSERT_TRUE(Happens([] { return !RaidManager::Instance().IsInRaid(); }));
    CloseMessage();
    // The party outlives the lost raid, but its readiness does not.
    EXPECT_FALSE(Lobby().start.IsVisible()) << "the other members have to confirm again";
    ASSERT_TRUE(AreReady(4));
    EXPECT_TRUE(WaitUntil([] { return Lobby().start.IsVisible(); }));
    ExpectSynchronized();
}

TEST_F(RaidLobbyStory, AnIronmanCanRaidAlone)
{
    // Set before the game starts, so that the client begins with this mode.
    Ann().GameMode = GameMode::Ironman;
    Play(Ann());
    CreateParty(RaidType::ReckoningOfTheGods);
    ExpectParty("Ann");
    EXPECT_FALSE(Lobby().recruiting.IsActive());
    TakeScreenshot("raid-lobby-ironman");
    Press(Lobby().start);
    ASSERT_TRUE(WaitUntil([] { return RaidManager::Instance().IsInRaid(); }));
    ExpectSynchronized();
}

TEST_F(RaidLobbyStory, RejectsAGuest)
{
    Ann().IsVerified = false;
    Play(Ann());
    CreateParty(RaidType::ReckoningOfTheGods);
    // The attempt ends in this question instead of a party, and accepting it leads to the
    // verification.
    EXPECT_EQ(Popup<ConfirmationPopup>().question.Text(), Text("feature_requires_registration"));
    ExpectParty("");
    Click(Popup<ConfirmationPopup>().accept);
    EXPECT_TRUE(Popup<AccountVerificationPopup>().IsOpen());
}
