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
    void LookAtAll(const QString &device)
    {
        const std::string clanName(16, 'W'), leader = "Wolfmother-Woods";
        auto &clan = server->Clans.Add(clanName, AddActive(leader));
        clan.Guild.SetClanInfo(true, ClanCategory::Competitive, "Scottish gaelic", 0);
        for (const auto *name : {"MMMMMMMMMMMMMMMM", "Wintermoon-Mummm"}) {
            server->Clans.AddMember(clan, AddActive(name), GuildRank::deputy);
            clan.Guild.AllMembers.At(name).HasVaultAccess = true;
            clan.AddLogEntry(name, std::string(name) + " put 2,000,000,000 × gold into the vault.");
        }
        const auto look = [&](const char *what) {
            TakeScreenshot("clan-long-names-" + QString(what) + device);
        };

        PlayWithoutAClan();
        EXPECT_TRUE(Sees(QString::fromStdString(clanName)));
        look("recruiting");
        Click(Page().noClan.recruitmentCentre);
        AwaitWebApi();
        look("search");
        Popup<ClanSearchPopup>().Close();
        GuildRequests::FindClan(clanName);
        AwaitWebApi();
        look("recruitment");
        game->popups.CloseAllActivePopups();

        for (auto &[name, member] : clan.Guild.AllMembers)
            member.LogoutTime = GameTime::Now() - std::chrono::days(400);
        Open(Content::Inventory);
        server->Console.Run("clan-join Ann " + clanName + " leader");
        Synchronize();
        OpenClan();
        AdvanceTime(30); // until the toasts have closed
        look("members");
        OpenProfile(leader);
        look("profile");
        game->popups.CloseAllActivePopups();
        GuildRequests::ViewLogs();
        AwaitWebApi();
        EXPECT_TRUE(Popup<GuildLogsPopup>().IsOpen());
        look("log");
    }
};
} // namespace

TEST_F(LongNamesStory, FitTheDesktop)
{
    LookAtAll("");
}

TEST_F(LongNamesStory, FitThePhone)
{
    UsePhone();
    LookAtAll("-phone");
}
