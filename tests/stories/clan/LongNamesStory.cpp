#include "engine/GameTime.h"
#include "screens/clan/ClanRecruitmentResultPopup.h"
#include "screens/clan/ClanSearchPopup.h"
#include "screens/clan/GuildLogsPopup.h"
#include "screens/clan/GuildRequests.h"
#include "server/clan/Clans.h"
#include "tests/stories/clan/ClanStory.h"

namespace
{
/// Checks the layout with the longest and widest names of a clan and its members.
class LongNamesStory : public ClanStory
{
protected:
    /// Adds a player who was online just now. The lists show active members first.
    Player &AddActive(const std::string &name)
    {
        auto &player = server->Players.Add(name);
        player.LastSeen = GameTime::Now();
        return player;
    }
    void TakeAllScreenshots(const QString &device)
    {
        const std::string clanName(16, 'W'), leader = "Wolfmother-Woods";
        auto &clan = server->Clans.Add(clanName, AddActive(leader));
        clan.Guild.SetClanInfo(true, ClanCategory::Competitive, "Scottish gaelic", 0);
        for (const auto *name : {"MMMMMMMMMMMMMMMM", "Wintermoon-Mummm"}) {
            server->Clans.AddMember(clan, AddActive(name), GuildRank::deputy);
            clan.Guild.AllMembers.At(name).HasVaultAccess = true;
            clan.AddLogEntry(name, std::string(name) + " put 2,000,000,000 × gold into the vault.");
        }
        const auto takeScreenshot = [&](const char *screenName) {
            TakeScreenshot("clan-long-names-" + QString(screenName) + device);
        };

        PlayWithoutAClan();
        EXPECT_TRUE(Sees(QString::fromStdString(clanName)));
        takeScreenshot("recruiting");
        Click(Page().noClan.recruitmentCentre);
        AwaitWebApi();
        takeScreenshot("search");
        Popup<ClanSearchPopup>().Close();
        GuildRequests::OpenRecruitmentPage(clanName);
        AwaitWebApi();
        takeScreenshot("recruitment");
        game->popups.CloseAllActivePopups();

        for (auto &[name, member] : clan.Guild.AllMembers)
            member.LogoutTime = GameTime::Now() - std::chrono::days(400);
        Open(Content::Inventory);
        server->Console.Run("clan-join Ann " + clanName + " leader");
        Synchronize();
        OpenClan();
        AdvanceTime(30); // until the toasts have closed
        takeScreenshot("members");
        OpenProfile(leader);
        takeScreenshot("profile");
        game->popups.CloseAllActivePopups();
        GuildRequests::ViewLogs();
        AwaitWebApi();
        EXPECT_TRUE(Popup<GuildLogsPopup>().IsOpen());
        takeScreenshot("log");
    }
};
} // namespace

TEST_F(LongNamesStory, LongNamesFitTheDesktop)
{
    TakeAllScreenshots("");
}

TEST_F(LongNamesStory, LongNamesFitThePhone)
{
    UsePhone();
    TakeAllScreenshots("-phone");
}
