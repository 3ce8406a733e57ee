#include "engine/LocalizationManager.h"
#include "messages/ItemMessages.h"
#include "screens/clan/ClanBulletinPopup.h"
#include "screens/clan/ClanDeletionPopup.h"
#include "server/clan/Clans.h"
#include "session/NetworkClient.h"
#include "tests/SampleItems.h"
#include "tests/stories/clan/ClanStory.h"
#include "ui/popups/GenericInputFieldPopup.h"

namespace
{
class ManagementStory : public ClanStory
{
protected:
    ClanBulletinPopup &Board() { return Popup<ClanBulletinPopup>(); }
    void Press(const Widget &button)
    {
        Click(button);
        Synchronize();
    }
    void PressAndConfirm(const Widget &button)
    {
        Click(button);
        Confirm();
        Synchronize();
        AdvanceTime(0.3);
    }
    void ExpectError(const Widget &button, const std::string &message)
    {
        Click(button);
        EXPECT_EQ(Message(), message);
        CloseMessage();
    }
};

const SyncCheck settings("clan settings", [](const Player &serverPlayer, PracticeServer &server) {
    const auto *clientClan = GuildManager::FindOurGuild();
    const auto *serverClan = server.Clans.FindByPlayer(serverPlayer);
    // The language is empty until the client has received the clan's state.
    if (!clientClan || !serverClan || clientClan->PrimaryLanguage.empty())
        return;
    const auto &guild = serverClan->Guild;
    EXPECT_EQ(clientClan->IsRecruiting, guild.IsRecruiting);
    EXPECT_EQ(clientClan->Status, guild.Status);
    EXPECT_EQ(clientClan->PrimaryLanguage, guild.PrimaryLanguage);
    EXPECT_EQ(clientClan->MinimumTotalLevelRequired, guild.MinimumTotalLevelRequired);
});
} // namespace

TEST_F(ManagementStory, ALeadersSettingsReachAllMembers)
{
    auto &bo = AddPlayer("Bo");
    server->Console.Run("clan-join Bo Lanternkeepers");
    PlayInAClan("leader");
    auto other = Join(bo);
    Page().EnterClanPage(LastTab());
    auto &settings = Page().management.settings;
    EXPECT_EQ(settings.category.Text(), Text("category") + ": " + Text("casual"));

    settings.minimumTotalLevel.edit("2281");
    ExpectError(settings.setMinimumTotalLevel,
                LocalizationManager::GetLocalizedValue("invalid_input", "2280"));
    Click(settings.minimumTotalLevel);
    Type("2280"); // replaces the previous value
    Press(settings.setMinimumTotalLevel);
    settings.language.edit("Kelp");
    ExpectError(settings.setLanguage,
                LocalizationManager::GetLocalizedValue("invalid_clan_language", "Kelp"));
    settings.minimumTotalLevel.edit("17");
    settings.language.edit("sCOTTISH gAELIC");
    Press(settings.setLanguage);
    EXPECT_EQ(settings.language.Text(), "Scottish gaelic");
    server->Console.Run(R"(raw Ann {"MsgType":5,"Error":)" + std::to_string(int(ErrorType::GenericFailure)) +
                        "}");
    Synchronize();
    game->popups.CloseAllActivePopups();
    EXPECT_EQ(settings.minimumTotalLevel.Text(), "17") << "an error does not change the other fields";
    Press(settings.recruiting);
    EXPECT_FALSE(settings.recruiting.IsOn());
    Click(settings.category);
    settings.category.choose(int(ClanCategory::Hardcore));
    Synchronize();
    EXPECT_EQ(settings.category.Text(), Text("category") + ": " + Text("hardcore"));

    Press(settings.setRecruitmentMessage);
    auto &textPopup = Popup<GenericInputFieldPopup>();
    ASSERT_TRUE(textPopup.IsOpen());
    EXPECT_EQ(textPopup.input.Text(), "Whoever keeps a light burning is welcome.")
        << "the text was loaded from the server";
    textPopup.input.edit("Bring a lamp.");
    Press(textPopup.confirm);
    EXPECT_FALSE(textPopup.IsOpen());

    EXPECT_EQ(other.Await<GuildUpdateMinimumTotalLevelRequirementMessage>().MinimumTotalLevel, 2280);
    EXPECT_EQ(other.Await<GuildUpdatePrimaryLanguageMessage>().Language, "Scottish gaelic");
    EXPECT_FALSE(other.Await<GuildUpdateRecruitmentStateMessage>().Value);
    EXPECT_EQ(other.Await<GuildUpdateStatusMessage>().Status, ClanCategory::Hardcore);
    EXPECT_EQ(other.Await<GuildUpdateRecruitmentMessageMessage>().RecruitmentMessage, "Bring a lamp.");
    ASSERT_NO_FATAL_FAILURE(ExpectSynchronized());

    // A leader who is demoted while writing the text cannot continue.
    Press(settings.setRecruitmentMessage);
    ASSERT_TRUE(textPopup.IsOpen());
    server->Console.Run("clan-join Runa Lanternkeepers leader");
    Runa().Send(DemoteGuildMemberMessage{.PlayerName = "Ann"});
    Synchronize();
    EXPECT_FALSE(textPopup.IsOpen());
    EXPECT_TRUE(Page().clan.IsActive());
}

TEST_F(ManagementStory, TheMessageBoardOpensOnlyWhenItHasChanged)
{
    server->Console.Run("clan-join Ann Lanternkeepers deputy");
    Play(ann);
    Open(Content::Guild);
    Synchronize();
    ASSERT_TRUE(Board().IsOpen());
    EXPECT_EQ(Board().message.Text(), server->Clans.FindByPlayer(ann)->BulletinMessage);
    EXPECT_FALSE(Board().openInvitationLink.IsVisible()) << "there is no invitation link";

    Click(Board().edit);
    AdvanceTime(0.2);
    EXPECT_FALSE(Board().save.IsInteractable()) << "nothing has changed";
    Board().messageInput.edit(QString(501, 'x'));
    ExpectError(Board().save, LocalizationManager::GetLocalizedValue("clan_message_too_long", "500"));
    Board().messageInput.edit("");
    EXPECT_FALSE(Board().save.IsInteractable()) << "the message is empty";
    Click(Board().messageInput);
    Type("Storm ahead.\nStay <b>in port</b>.\t");
    Type("https://rooms.example/lamps");
    ExpectError(Board().save, Text("invalid_discord_code"));
    Board().invitationCodeInput.edit("lamps");
    TakeScreenshot("clan-board-writing");
    Press(Board().save);
    AdvanceTime(0.3);
    ASSERT_TRUE(Board().IsOpen());
    EXPECT_EQ(Message(), "");
    EXPECT_TRUE(Sees("Storm ahead.\nStay <b>in port</b>."))
        << "the text is shown without interpreting markup";
    EXPECT_NE(Board().invitationLink.Text().find("https://rooms.example/lamps"), std::string::npos);
    EXPECT_EQ(server->Clans.FindByPlayer(ann)->BulletinInvitationCode, "lamps");

    server->GameServer.IgnoredRequests = {GuildBulletinBoardInfoMessage::Type};
    Click(Board().edit);
    AdvanceTime(0.2);
    Board().messageInput.edit("All clear.");
    Press(Board().save);
    Popups::CloseAll();
    server->GameServer.IgnoredRequests.clear();
    Press(Page().clan.bulletinBoard);
    Click(Board().edit);
    EXPECT_EQ(Board().messageInput.Text(), "All clear.") << "the text is kept after an error";

    AdvanceTime(0.2);
    auto &signe = server->Bots[BotName::Signe];
    signe.Send(RequestGuildBulletinInfoMessage());
    signe.Send(GuildBulletinBoardInfoMessage{.Message = "Fog."});
    Press(Board().save);
    EXPECT_EQ(Message(), Text("clan_bulletin_board_edit_failed"));
    CloseMessage();
    Press(Page().clan.bulletinBoard);
    EXPECT_EQ(Board().message.Text(), "Fog.") << "a newer text must not be overwritten";
    Click(Board().edit);
    EXPECT_EQ(Board().messageInput.Text(), "All clear.");

    QuitGame();
    StartGame();
    Play(ann);
    Open(Content::Guild);
    Synchronize();
    EXPECT_FALSE(Board().IsOpen()) << "the message is already read";
    Press(Page().clan.bulletinBoard);
    EXPECT_TRUE(Board().IsOpen());
    signe.Send(DemoteGuildMemberMessage{.PlayerName = "Ann"});
    Synchronize();
    ExpectError(Board().edit, Text("only_guild_leaders_can_do_this"));
    ExpectSynchronized();
}

TEST_F(ManagementStory, LeadershipIsClaimedAndPassedOnAndTheClanIsDeletedAfterADelay)
{
    auto &kelda = server->Bots[BotName::Kelda];
    server->Console.Run("clan-join Ann Driftwood");
    Play(ann);
    OpenClan();
    Press(Page().clan.claimLeadership);
    EXPECT_EQ(GuildManager::GetOurGuild().GetPlayerRank("Ann"), GuildRank::leader);
    EXPECT_FALSE(Page().clan.claimLeadership.IsVisible());
    ASSERT_NO_FATAL_FAILURE(ExpectSynchronized());
    PressAndConfirm(OpenProfile("Kelda").promote);
    EXPECT_EQ(GuildManager::GetOurGuild().GetPlayerRank("Ann"), GuildRank::deputy);
    kelda.Send(PromoteGuildMemberMessage{.PlayerName = "Ann"});
    Synchronize();
    ASSERT_NO_FATAL_FAILURE(ExpectSynchronized());

    auto &deletion = Popup<ClanDeletionPopup>();
    PressAndConfirm(Page().clan.leave);
    ASSERT_TRUE(deletion.IsOpen());
    PressAndConfirm(deletion.abort);
    EXPECT_FALSE(deletion.IsOpen() || Page().clan.viewDeletion.IsVisible());

    PressAndConfirm(Page().clan.leave);
    PressAndConfirm(deletion.deleteClan);
    EXPECT_TRUE(server->Clans.Find("Driftwood")) << "the clan is deleted only after a delay";
    Type("\x1b");
    Press(Page().clan.viewDeletion);
    AdvanceTime(61);
    Type("\x1b");
    Press(Page().clan.leave); // does not delete the clan before the player has read what is lost
    EXPECT_EQ(deletion.remainingTime.Text(), Text("delete_clan_grace_period_done_info"));
    PressAndConfirm(deletion.deleteClan);
    EXPECT_FALSE(deletion.IsOpen());
    EXPECT_TRUE(Page().noClan.IsActive());
    EXPECT_FALSE(server->Clans.Find("Driftwood"));
    ASSERT_NO_FATAL_FAILURE(ExpectSynchronized());
    StayOffline("Ann", std::chrono::hours(1));
    EXPECT_FALSE(GuildManager::FindOurGuild());
}

TEST_F(ManagementStory, AnIronmanClanHasOneMemberAndTripleCredits)
{
    ann.GameMode = GameMode::Ironman;
    ann.AddItem(SampleItems::Chest, 1);
    PlayWithoutAClan();
    Click(Page().noClan.clanName);
    Type("Hermitage\n");
    Confirm();
    EXPECT_EQ(NextMessage(), Text("clan_created"));
    CloseMessage();
    EXPECT_EQ(Page().Panels()->GetTabIndex(Page().management), -1)
        << "an ironman's clan accepts no applications";
    EXPECT_FALSE(Page().clan.leave.IsVisible() || Page().clan.bulletinBoard.IsVisible());
    NetworkClient::SendData(ActivateItemMessage{.ItemId = SampleItems::Chest, .Amount = 1});
    Synchronize();
    EXPECT_EQ(PlayerData::Instance().AccumulatedClanCredits(), 6);
    Open(Content::Mining);
    OpenClan(); // the page requests the clan's credits
    ExpectSynchronized();
}
