#include "screens/clan/ApplyToClanPopup.h"
#include "screens/clan/ClanBulletinPopup.h"
#include "screens/clan/ClanRecruitmentResultPopup.h"
#include "screens/clan/ClanSearchPopup.h"
#include "screens/clan/GuildLogsPopup.h"
#include "screens/clan/GuildRequests.h"
#include "screens/combat/PvMStatsPopup.h"
#include "screens/player/ExperienceHoverPopup.h"
#include "server/clan/Clans.h"
#include "tests/stories/clan/ClanStory.h"
#include "ui/popups/HardPopup.h"

namespace
{
class JoiningStory : public ClanStory
{
protected:
    std::vector<std::string> Found()
    {
        std::vector<std::string> names;
        for (auto &row : Popup<ClanSearchPopup>().results)
            names.push_back(row.button.Text());
        return names;
    }
};
} // namespace

TEST_F(JoiningStory, APlayerFindsAClanAndApplies)
{
    PlayWithoutAClan();
    EXPECT_EQ(Page().noClan.recruitingClans.Size(), 10u) << "of twelve";
    Click(Page().noClan.recruitmentCentre);
    AwaitWebApi();
    auto &search = Popup<ClanSearchPopup>();
    EXPECT_EQ(Found().size(), 12u);
    Click(search.language);
    Type("eNGLISH");
    search.maximumLevel.SetValueAndNotify(60);
    Click(search.search);
    AwaitWebApi();
    EXPECT_EQ(Found(), (std::vector<std::string>{"Lanternkeepers", "Tidewalkers", "Driftwood", "Gannets"}));
    Click(search.recruiting);
    search.category.SelectAndNotify(int(ClanCategory::Casual));
    search.minimumLevel.SetValueAndNotify(10);
    Click(search.search);
    AwaitWebApi();
    EXPECT_EQ(Found(), std::vector<std::string>{"Lanternkeepers"});

    Click(search.results[0].button);
    AwaitWebApi();
    auto &clan = Popup<ClanRecruitmentResultPopup>();
    EXPECT_EQ(clan.members[1].text.Text(), "2. Tjark - " + Text("deputy"));
    EXPECT_EQ(clan.skills[0].Level, 18);
    Click(clan.apply);
    Click(Popup<ApplyToClanPopup>().message);
    Type("Hello\n");
    EXPECT_EQ(NextMessage(), Text("guild_application_sent"));
    CloseMessage();
    AdvanceTime(2.1);
    Synchronize();
    ASSERT_TRUE(GuildManager::FindOurGuild());
    game->popups.CloseAllActivePopups();
    AdvanceTime(0.5);

    EXPECT_EQ(OpenProfile("Signe").currentTask.Text(), Text("member_current_task_empty"));
    EXPECT_FALSE(Popup<GuildMemberPopup>().kick.IsVisible()) << "the player is only a member";
    Type("\x1b");
    EXPECT_EQ(OpenProfile("Brannoc").lastOnline.Text(), Text("last_online") + ": 27 h ago");
    EXPECT_EQ(Popup<GuildMemberPopup>().player.skills[0].Level, 14);
    Type("\x1b");
    EXPECT_EQ(OpenProfile("Corwin").lastOnline.Text(), Text("last_online") + ": 459 h ago");
    Type("\x1b");
    Click(Page().clan.skills[0].tile);
    EXPECT_TRUE(Popup<ExperienceHoverPopup>().IsOpen());
    Click(Page().clan.skills[0].tile);
    EXPECT_FALSE(Popup<ExperienceHoverPopup>().IsOpen());
    Click(Page().clan.fightStatistics);
    Synchronize();
    ASSERT_TRUE(Popup<PvMStatsPopup>().IsOpen());
    EXPECT_EQ(Popup<PvMStatsPopup>().bosses.Size(), 10u) << "bosses without kills are listed too";
    ASSERT_NO_FATAL_FAILURE(ExpectSynchronized());
    StayOffline("Ann", std::chrono::hours(1));
    EXPECT_EQ(GuildManager::GetOurGuild().Name, "Lanternkeepers");
}

TEST_F(JoiningStory, ClansThatAcceptThePlayersLevelAreListedFirst)
{
    ann.SetLevel(Skill::Mining, 1); // a total level of 29, as after skipping the tutorial
    PlayWithoutAClan();
    auto &offers = Page().noClan.topClans;
    for (auto &offer : offers) {
        Click(offer.apply);
        EXPECT_TRUE(Popup<ConfirmationPopup>().IsOpen());
        Decline();
    }
    EXPECT_EQ(offers[0].name.Text(), "1. Lanternkeepers");
    EXPECT_EQ(offers[1].name.Text(), "2. Tidewalkers") << "more active clans require a higher total level";
    PlayerData::Instance().GameMode = GameMode::Ironman;
    Click(offers[0].apply);
    EXPECT_EQ(Message(), Text("cant_do_that_in_ironman"));
    PlayerData::Instance().GameMode = GameMode::Default;
}

TEST_F(JoiningStory, ANewMemberSeesTheMessageBoardAndADeputyTheApplications)
{
    server->Clans.Find("Tidewalkers")->Guild.MinimumTotalLevelRequired = 40;
    PlayWithoutAClan();
    Eskil().Send(SendGuildApplicationMessage{.GuildName = "Tidewalkers", .Message = "Hello"});
    server->Console.Run("clan-join Runa Tidewalkers leader");
    Popups::ShowError("api_communication_failed");
    server->Console.Run("clan-join Ann Tidewalkers");
    Synchronize();
    EXPECT_TRUE(Popup<ClanBulletinPopup>().IsOpen());
    EXPECT_EQ(Message(), Text("api_communication_failed"))
        << "the message board must not close the error message";
    EXPECT_FALSE(Popup<ClanBulletinPopup>().edit.IsVisible()) << "members cannot edit the message board";
    game->popups.CloseAllActivePopups();
    Runa().Send(PromoteGuildMemberMessage{.PlayerName = "Ann"});
    Synchronize();
    Page().EnterClanPage(LastTab());
    EXPECT_EQ(Page().management.settings.minimumTotalLevel.Text(), "40");
    EXPECT_TRUE(Page().management.settings.recruiting.IsOn());
    ASSERT_EQ(Page().management.applications.Size(), 1u);
    EXPECT_EQ(Page().management.applications[0].message.Text(), "Hello");
}

TEST_F(JoiningStory, AFailedSearchShowsAnErrorAndChangesNothing)
{
    auto &api = server->WebApi;
    PlayWithoutAClan();
    GuildRequests::OpenRecruitmentPage("Nobodys");
    EXPECT_EQ(NextMessage(), Text("guild_not_found"));
    CloseMessage();
    GuildRequests::OpenRecruitmentPage("a?b");
    EXPECT_EQ(Message(), Text("invalid_clan_name"));
    CloseMessage();
    EXPECT_EQ(api.Requests["/Clan/recruitment/{clan}"], 1);

    Click(Page().noClan.recruitmentCentre);
    AwaitWebApi();
    auto &search = Popup<ClanSearchPopup>();
    const int searches = api.Requests["/Clan/most-active"];
    search.minimumLevel.SetValueAndNotify(500);
    search.maximumLevel.SetValueAndNotify(400);
    Click(search.search);
    EXPECT_EQ(Message(), Text("clan_query_min_cant_be_higher_than_max"));
    CloseMessage();
    EXPECT_EQ(api.Requests["/Clan/most-active"], searches);
    search.minimumLevel.SetValueAndNotify(0);
    api.ForcedStatuses["/Clan/most-active"] = 503;
    Click(search.search);
    EXPECT_EQ(NextMessage(), Text("no_clans_found_with_query"));
    CloseMessage();
    EXPECT_EQ(Found().size(), 12u);

    // Requests two clans. Only the second one is shown.
    ClanRecruitmentResultPopup::LoadAndOpen("Tidewalkers");
    ClanRecruitmentResultPopup::LoadAndOpen("Saltbound");
    AwaitWebApi();
    EXPECT_EQ(Popup<ClanRecruitmentResultPopup>().title.Text(), "Saltbound");
    Click(Popup<ClanRecruitmentResultPopup>().apply);
    EXPECT_NE(Message().find("500"), std::string::npos) << "the required level is too high";
}

TEST_F(JoiningStory, TheLogIsRequestedOncePerMinute)
{
    auto &api = server->WebApi;
    const auto &requests = api.Requests["/Clan/logs/clan/{clan}"];
    auto &logs = Popup<GuildLogsPopup>();
    PlayInAClan("deputy");
    const auto view = [&] {
        GuildRequests::ViewLogs();
        AwaitWebApi();
        EXPECT_TRUE(logs.IsOpen());
        EXPECT_EQ(game->popups.GetMostRecentlyOpenedPopup()->Popup(),
                  api.ForcedStatuses.empty() ? HardPopup::GuildLogsPopup : HardPopup::GenericPopup);
        const auto lines = logs.lines.Size();
        game->popups.CloseAllActivePopups();
        return lines;
    };
    EXPECT_EQ(view(), 2u);
    EXPECT_EQ(view(), 2u);
    EXPECT_EQ(requests, 1);
    AdvanceTime(61);
    api.ForcedStatuses["/Clan/logs/clan/{clan}"] = 500;
    EXPECT_EQ(view(), 0u);
    EXPECT_EQ(requests, 2);

    api.ForcedStatuses["/Player/profile/simple/{player}"] = 500;
    EXPECT_FALSE(OpenProfile("Brannoc").IsOpen());
}
