#include "engine/LocalizationManager.h"
#include "screens/clan/ClanInvitationsPopup.h"
#include "screens/clan/GuildLogsPopup.h"
#include "server/clan/Clans.h"
#include "state/clan/GuildListener.h"
#include "tests/SampleItems.h"
#include "tests/stories/TapToast.h"
#include "tests/stories/clan/ClanStory.h"
#include "ui/popups/OpenPopup.h"

namespace
{
const SyncCheck clan("clan", [](const Player &serverPlayer, PracticeServer &server) {
    const auto *clientClan = GuildManager::FindOurGuild();
    const auto *serverClan = server.Clans.FindByPlayer(serverPlayer);
    ASSERT_EQ(bool(clientClan), bool(serverClan));
    if (!clientClan)
        return;
    EXPECT_EQ(PlayerData::Instance().AccumulatedClanCredits(), serverPlayer.Clan.AccumulatedCredits);
    const auto &guild = serverClan->Guild;
    EXPECT_EQ(clientClan->Name, guild.Name);
    EXPECT_EQ(clientClan->ClanCredits, guild.ClanCredits);
    EXPECT_EQ(clientClan->HouseId, guild.HouseId);
    EXPECT_EQ(clientClan->UnlockedUpgrades, guild.UnlockedUpgrades);
    EXPECT_EQ(clientClan->Vault.Gold, guild.Vault.Gold);
    EXPECT_EQ(GuildListener::Instance().MemberNames().size(), guild.AllMembers.Size());
    ASSERT_EQ(clientClan->AllMembers.Size(), guild.AllMembers.Size());
    for (const auto &[name, member] : guild.AllMembers) {
        const auto *known = clientClan->AllMembers.Find(name);
        ASSERT_TRUE(known) << name;
        EXPECT_EQ(known->Rank, member.Rank) << name;
        EXPECT_EQ(known->HasVaultAccess, member.HasVaultAccess) << name;
        EXPECT_EQ(known->IsOnline, member.IsOnline) << name;
    }
});
} // namespace

TEST_F(ClanStory, AFoundedClanGrowsAndSurvivesAServerRestart)
{
    PlayWithoutAClan();
    Click(Page().noClan.clanName);
    Type("Al");
    Click(Page().noClan.create);
    EXPECT_EQ(Message(), LocalizationManager::GetLocalizedValue("guild_name_too_short", "3", "16"));
    CloseMessage();
    Type("batross\n"); // the cursor is still in the field
    Confirm();
    EXPECT_EQ(NextMessage(), Text("clan_created"));
    EXPECT_EQ(PlayerData::Instance().Inventory.Gold(), 0);
    CloseMessage();
    ASSERT_NO_FATAL_FAILURE(ExpectSynchronized());
    ASSERT_TRUE(Page().clan.IsActive());

    // One bot accepts an invitation. Two others apply: one is accepted, one declined.
    Click(Page().clan.invitedName);
    Type("Runa \n"); // phone keyboards add a space
    EXPECT_EQ(NextMessage(), Text("guild_invitation_sent"));
    CloseMessage();
    AdvanceTime(2.1);
    Synchronize();
    EXPECT_TRUE(GuildManager::GetOurGuild().AllMembers.Contains("Runa"));
    ASSERT_EQ(server->Clans.FindByPlayer(ann)->Name(), "Albatross");
    server->Clans.Find("Albatross")->Guild.IsRecruiting = true;
    Eskil().Send(SendGuildApplicationMessage{.GuildName = "Albatross"});
    Sunniva().Send(SendGuildApplicationMessage{.GuildName = "Albatross"});
    Synchronize();
    Page().EnterClanPage(LastTab());
    Click(Page().management.applications[0].button);
    Confirm();
    Synchronize();
    Click(Page().management.applications[0].button);
    Decline();
    Synchronize();
    EXPECT_TRUE(GuildManager::GetOurGuild().AllMembers.Contains("Eskil"));
    EXPECT_FALSE(GuildManager::GetOurGuild().AllMembers.Contains("Sunniva"));
    EXPECT_TRUE(server->Clans.Find("Albatross")->Applications.empty());

    for (const auto button : {&GuildMemberPopup::promote, &GuildMemberPopup::toggleVaultAccess})
        Click(OpenProfile("Runa").*button);
    Synchronize();
    EXPECT_EQ(GuildManager::GetOurGuild().GetPlayerRank("Runa"), GuildRank::deputy);
    EXPECT_TRUE(GuildManager::GetOurGuild().PlayerHasVaultAccess("Runa"));
    Click(OpenProfile("Runa").demote);
    Click(OpenProfile("Eskil").kick);
    Confirm();
    ASSERT_NO_FATAL_FAILURE(ExpectSynchronized());
    EXPECT_EQ(GuildManager::GetOurGuild().AllMembers.Size(), 2u);

    Page().EnterClanPage(LastTab());
    Click(Page().management.viewLogs);
    AwaitWebApi();
    auto &logs = Popup<GuildLogsPopup>();
    EXPECT_EQ(logs.lines.Size(), 6u) << "founded, two joined, one promoted and demoted, one kicked";
    EXPECT_EQ(logs.lines[0].text.Text(), "Ann kicked Eskil. (0h)");
    Click(logs.filters[2].button);
    AwaitWebApi();
    EXPECT_EQ(logs.title.Text(), Text("guild_logs") + " - Runa");
    ASSERT_EQ(logs.lines.Size(), 3u);
    EXPECT_EQ(logs.lines[0].text.Text(), "Ann demoted Runa. (0h)");

    QuitGame();
    server.reset();
    StartServer();
    StartGame();
    Play(*server->Players.Find("Ann"));
    Open(Content::Guild);
    EXPECT_TRUE(Sees("Albatross"));
    EXPECT_EQ(GuildManager::GetOurGuild().GetPlayerRank("Ann"), GuildRank::leader);
}

TEST_F(ClanStory, EveryValidPlayerNameCanBeInvited)
{
    PlayInAClan();
    const auto invite = [&](const std::string &name) {
        Page().clan.invitedName.Change(name);
        Click(Page().clan.invite);
        const auto response = NextMessage();
        CloseMessage();
        return response;
    };
    for (const auto *name : {"Anna Maria", "Юля", "Żaneta"}) {
        auto guest = Join(AddPlayer(name));
        EXPECT_EQ(invite(name), Text("guild_invitation_sent"));
        EXPECT_EQ(guest.Await<ReceiveGuildInviteMessage>().PlayerInviting, "Ann");
    }
    EXPECT_EQ(invite("Żanna"), Text("player_not_found_by_username"));
    EXPECT_EQ(invite("ann"), Text("invalid_username"));
}

TEST_F(ClanStory, AcceptingAnInvitationRemovesTheOthersFromTheList)
{
    Play(ann);
    for (const auto *leader : {"Signe", "Kelda"})
        server->Console.Run("clan-invite " + std::string(leader) + " Ann");
    Synchronize();
    server->Clans.Delete(*server->Clans.Find("Lanternkeepers"));
    Popups::Open<ClanInvitationsPopup>();
    AdvanceTime(0.5);
    auto &popup = Popup<ClanInvitationsPopup>();
    Click(popup.invitations[0].accept);
    EXPECT_FALSE(popup.IsOpen());
    EXPECT_EQ(popup.invitations.Size(), 0);
    EXPECT_EQ(NextMessage(), Text("invitation_has_expired"));
    CloseMessage();
    EXPECT_EQ(ann.Clan.Invitations.size(), 1u) << "an expired invitation would be sent again at each sign-in";
}

TEST_F(ClanStory, AMemberIsNotifiedWhenTheClanIsDeletedOrKicksHer)
{
    PlayInAClan();
    server->Clans.Delete(*server->Clans.Find("Lanternkeepers"));
    Synchronize();
    TapToast(Text("clan_was_deleted"));
    server->Console.Run("clan-join Ann Driftwood");
    server->Console.Run("clan-join Runa Driftwood deputy");
    Synchronize();
    server->Console.Run("clan-kick Runa Ann");
    Synchronize();
    AdvanceTime(0.5);
    TapToast("Ann was removed from the clan.");
    ExpectSynchronized();
}

TEST_F(ClanStory, LeavingAClanRemovesClanItems)
{
    Play(ann);
    server->Console.Run("clan-invite Signe Ann");
    Synchronize();
    AdvanceTime(0.5);
    auto &toasts = SoftPopupManager::Instance()->activeMessages;
    ASSERT_EQ(toasts.Size(), 1u);
    toasts[0].window.press(true);
    toasts[0].window.press(false);
    ASSERT_TRUE(Popup<ClanInvitationsPopup>().IsOpen());
    Click(Popup<ClanInvitationsPopup>().invitations[0].accept);
    Synchronize();
    EXPECT_FALSE(Popup<ClanInvitationsPopup>().IsOpen());
    EXPECT_EQ(GuildManager::GetOurGuild().Name, "Lanternkeepers");
    EXPECT_EQ(GuildManager::GetOurGuild().GetHouseBoost(), 2);
    ASSERT_NO_FATAL_FAILURE(ExpectSynchronized());

    constexpr int relic = 27; // can only be traded within a clan
    for (const int itemId : {relic, int(SampleItems::EnchantedRing)})
        server->Console.Run("give Ann " + std::to_string(itemId));
    OpenClan();
    Click(Page().clan.leave);
    Confirm();
    Synchronize();
    EXPECT_FALSE(GuildManager::FindOurGuild());
    EXPECT_TRUE(Page().noClan.IsActive());
    EXPECT_EQ(ann.GetItemAmount(relic), 0);
    EXPECT_EQ(ann.GetItemAmount(SampleItems::EnchantedRing), 1);
}

TEST_F(ClanStory, ADemotedDeputyLosesTheManagementTab)
{
    PlayInAClan("deputy");
    auto &bo = AddPlayer("Bo");
    server->Console.Run("clan-join Bo Lanternkeepers");
    auto other = Join(bo);
    Page().EnterClanPage(LastTab());
    ASSERT_TRUE(Page().management.IsActive());
    server->Bots[BotName::Signe].Send(DemoteGuildMemberMessage{.PlayerName = "Ann"});
    Synchronize();
    EXPECT_TRUE(Page().clan.IsActive());
    EXPECT_EQ(Page().Panels()->GetIndexOfActiveTab(), 0);
    EXPECT_EQ(other.Await<GuildMemberDemotedMessage>().PlayerName, "Ann");
}
