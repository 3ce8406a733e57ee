// A clan of 200 members with 500 kinds of items in its vault and 500 lines in its log: what it takes of the
// processor from a press to the first frame that shows them, and what the clan page draws while nobody
// touches the game. Everything is drawn in memory without a graphics card.

#include "benchmarks/app/LiveGame.h"
#include "screens/clan/GuildLogsPopup.h"
#include "screens/clan/GuildPage.h"
#include "state/clan/GuildManager.h"
#include "ui/navigation/NavigationManager.h"

namespace
{
constexpr int Members = 200, Kinds = 500, Lines = 500;
constexpr int ClanTab = 0, VaultTab = 1, QuestsTab = 2;

void Fill(PracticeServer &server)
{
    server.Console.Run("clan-join Ann Lanternkeepers leader");
    auto &clan = *server.Clans.Find("Lanternkeepers");
    while (int(clan.Guild.AllMembers.Size()) < Members)
        server.Clans.AddMember(clan,
                               server.Players.Add("Keeper" + std::to_string(clan.Guild.AllMembers.Size())));
    for (const auto &[itemId, item] : ItemDatabase::ItemList)
        if (int(clan.Guild.Vault.Items.Size()) < Kinds && itemId != ItemDatabase::GOLD_ITEM_ID)
            clan.Guild.Vault.Items.Set(itemId, 1);
    while (clan.Log.size() < Lines)
        clan.Log.push_back({"Ann", "Ann put 40 × spruce plank into the vault.", GameTime::Now()});
}

void MeasureUntilDrawn(const LiveGame &game, const char *what, const std::function<void()> &press,
                       const std::function<size_t()> &countRows, int wanted)
{
    const int before = game.FramesDrawn;
    const double time = LiveGame::Milliseconds([&] {
        press();
        LiveGame::WaitUntil([&] { return int(countRows()) >= wanted && game.FramesDrawn > before; });
    });
    std::printf("%-17s %6.1f ms (at most 50)\n", what, time);
    LiveGame::Wait(0.5);
}
} // namespace

int main(int argc, char **argv)
{
    const auto files = KeepAwayFromTheDevice();
    const QGuiApplication app(argc, argv);
    const auto server = StartPracticeServer();
    LiveGame game(*server);
    game.BeginPlay([&](const Player &) { Fill(*server); });

    auto &navigation = NavigationManager::Instance();
    navigation.SelectTab(Content::Guild);
    auto &page = dynamic_cast<GuildPage &>(*navigation.ActivePage());
    LiveGame::Wait(2); // its first tab makes its views
    for (const int tab : {VaultTab, QuestsTab})
        page.EnterClanPage(tab);
    LiveGame::Wait(2);
    PopupManager::Instance().CloseAllActivePopups();

    MeasureUntilDrawn(
        game, "the members", [&] { page.EnterClanPage(ClanTab); }, [&] { return page.clan.members.Size(); },
        Members);
    MeasureUntilDrawn(
        game, "the vault", [&] { page.EnterClanPage(VaultTab); }, [&] { return page.vault.items.Size(); },
        Kinds);
    const auto &logs = *PopupManager::Instance().GetPopup<GuildLogsPopup>();
    MeasureUntilDrawn(
        game, "the log", GuildLogsPopup::Load, [&] { return logs.lines.Size(); }, Lines);
    PopupManager::Instance().CloseAllActivePopups();

    page.EnterClanPage(ClanTab);
    LiveGame::Wait(20); // toasts go
    game.CountFrames("the page at rest", 10, 0);
    page.EnterClanPage(QuestsTab);
    LiveGame::Wait(1);
    game.CountFrames("the quests", 10, 11);
}
