// Measures a clan with 200 members, 500 different items in its vault and 500 log entries: the processor time
// from a click until the first frame that shows them, and the frames drawn while the clan page is idle.
// Rendered in software, without a graphics card.

#include <deque>

#include "benchmarks/app/LiveGame.h"
#include "screens/clan/GuildLogsPopup.h"
#include "screens/clan/GuildPage.h"
#include "server/clan/Clans.h"
#include "state/clan/GuildManager.h"
#include "ui/navigation/NavigationManager.h"

namespace
{
constexpr int Members = 200, ItemTypes = 500, Lines = 500;
constexpr int ClanTab = 0, VaultTab = 1, QuestsTab = 2;

void CreateClan(PracticeServer &server)
{
    server.Console.Run("clan-join Ann Lanternkeepers leader");
    auto &clan = *server.Clans.Find("Lanternkeepers");
    while (int(clan.Guild.AllMembers.Size()) < Members)
        server.Clans.AddMember(clan,
                               server.Players.Add("Keeper" + std::to_string(clan.Guild.AllMembers.Size())));
    while (clan.Log.size() < Lines)
        clan.Log.push_back({"Ann", "Ann put 40 × spruce plank into the vault.", GameTime::Now()});
}

/// Fills the vault with `ItemTypes` different items. There are fewer sample items, so this adds copies of
/// them under new ids. Client and server run in the same process, so both know the copies.
void FillVault(Guild &guild)
{
    static std::deque<Item> copies;
    const std::vector sampleItems(ItemDatabase::ItemList.begin(), ItemDatabase::ItemList.end());
    for (int i = 0; i < ItemTypes; ++i) {
        auto &copy = copies.emplace_back(*sampleItems[size_t(i) % sampleItems.size()].second);
        copy.ItemId = 100'000 + i;
        ItemDatabase::ItemList.Add(copy.ItemId, ItemEntry(copy));
        guild.Vault.Items.Set(copy.ItemId, 1);
    }
}
} // namespace

int main(int argc, char **argv)
{
    const auto files = PrepareForBenchmark();
    const QGuiApplication app(argc, argv);
    const auto server = StartPracticeServer();
    LiveGame game(*server);
    game.BeginPlay([&](const Player &) { CreateClan(*server); });
    FillVault(server->Clans.Find("Lanternkeepers")->Guild);

    auto &navigation = NavigationManager::Instance();
    navigation.SelectTab(Content::Guild);
    auto &page = dynamic_cast<GuildPage &>(*navigation.ActivePage());
    LiveGame::Wait(2);
    // Closes the clan's bulletin board, which opens automatically.
    PopupManager::Instance().CloseAllActivePopups();
    page.EnterClanPage(QuestsTab);
    LiveGame::Wait(1);

    const auto &logs = *PopupManager::Instance().GetPopup<GuildLogsPopup>();
    for (const char *time : {"for the first time:", "again:"}) {
        std::puts(time);
        game.MeasureUntilDrawn(
            "the members", 50, [&] { page.EnterClanPage(ClanTab); },
            [&] { return page.clan.members.Size() >= Members; });
        game.MeasureUntilDrawn(
            "the vault", 50, [&] { page.EnterClanPage(VaultTab); },
            [&] { return page.vault.items.Size() >= ItemTypes; });
        game.MeasureUntilDrawn("the log", 50, GuildLogsPopup::LoadAndOpen,
                               [&] { return logs.lines.Size() >= Lines; });
        PopupManager::Instance().CloseAllActivePopups();
        LiveGame::Wait(0.5);
    }

    page.EnterClanPage(ClanTab);
    LiveGame::Wait(20); // until all toasts have disappeared
    game.CountFrames("the page at rest", 10, 0);
    page.EnterClanPage(QuestsTab);
    LiveGame::Wait(1);
    game.CountFrames("the quests", 10, 11);
}
