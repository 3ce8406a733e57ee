#include "tests/stories/together/ActivityStory.h"

#include <QNetworkAccessManager>
#include <QNetworkReply>
#include <QPointer>

#include "screens/menu/HeaderButton.h"
#include "screens/menu/SidebarMenuPopup.h"
#include "screens/party/GroupInvitationsPopup.h"
#include "screens/skilling/ContentPageTasks.h"
#include "server/NetworkSimulation.h"
#include "state/clanevents/ClanBossFightManager.h"
#include "state/clanevents/ClanBossParty.h"
#include "state/clanevents/ClanEventParty.h"
#include "state/combat/CombatTeamManager.h"
#include "state/raids/RaidManager.h"
#include "state/skilling/TaskManager.h"
#include "tests/stories/together/ScreenTree.h"
#include "transport/FramedTcpClient.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/SoftPopupManager.h"

using namespace SampleItems;

ENUM_MEMBERS(Activity, Task, Fight, GroupFight, ClanEvent, ClanBossFight, Raid, MonsterLobby, GroupLobby,
             EventParty, BossParty, RaidLobby)

void ActivityStory::SetUp()
{
    FightStory::SetUp();
    ChangeMonster(BogWisp, [](auto &wisp) {
        wisp["Loot"] = Loot({Ore});
        wisp["EnemyHealth"] = 5;
        wisp["EnemyStrengthLevel"] = 0; // so that the player never dies
    });
    server->WebApi.Add("/spy.png", [](const auto &) { return ""; });
    server->Console.Run("clan-join Ann Lanternkeepers");
    Ann().SetLevel(Skill::Health, 99);
}

std::string ActivityStory::CurrentActivities()
{
    constexpr std::pair<const char *, Activity> names[] = {{"Task", Activity::Task},
                                                           {"Lobby", Activity::MonsterLobby},
                                                           {"GroupLobby", Activity::GroupLobby},
                                                           {"Fight", Activity::Fight},
                                                           {"GroupFight", Activity::GroupFight},
                                                           {"EventParty", Activity::EventParty},
                                                           {"ClanEvent", Activity::ClanEvent},
                                                           {"BossParty", Activity::BossParty},
                                                           {"BossFight", Activity::ClanBossFight},
                                                           {"RaidLobby", Activity::RaidLobby},
                                                           {"Raid", Activity::Raid}};
    std::string all;
    for (const auto &[name, activity] : names)
        if (ActivityManager::IsIn(activity))
            all += (all.empty() ? "" : " ") + std::string(name);
    const bool away =
        State() == CombatState::OutOfCombatViewSolo || State() == CombatState::OutOfCombatViewGroup;
    return all + (away ? "Away" : "");
}

std::int64_t ActivityStory::CountLoot()
{
    return Held(Ore) + Fight().Loot.LootedItems().AmountOf(Ore);
}

void ActivityStory::AcceptDialogs()
{
    auto &dialog = Popup<ConfirmationPopup>();
    for (int i = 0; i < 5 && TrySynchronize(); ++i) {
        AdvanceTime(0.3);
        if (dialog.IsOpen()) {
            dialogTexts.push_back(dialog.question.Text());
            dialog.accept.click();
        } else if (!Message().empty()) {
            dialogTexts.push_back(Message());
            CloseMessage();
        } else {
            return;
        }
    }
}

void ActivityStory::Press(Widget &button)
{
    const QPointer still(&button);
    Clock::Step(0); // a button is updated at the end of the frame in which the message arrived
    if (!still || !button.IsVisible() || !button.IsInteractable())
        return;
    button.click();
    AcceptDialogs();
}

void ActivityStory::Command(const std::string &line)
{
    server->Console.Run(line);
    TrySynchronize();
}

void ActivityStory::Await(const std::function<bool()> &happened)
{
    // Waits for up to two minutes, because attacks can miss.
    for (int i = 0; i < 600 && !happened() && TrySynchronize(); ++i)
        AdvanceTime(0.2);
}

void ActivityStory::LeaveFullWindow()
{
    if (GetViewModel<ClanEventPage>().IsActive())
        GetViewModel<ClanEventPage>().leaveView.click();
    if (GetViewModel<ClanBossFightPage>().IsActive())
        GetViewModel<ClanBossFightPage>().leaveView.click();
}

bool ActivityStory::GoTo(Content content)
{
    LeaveFullWindow();
    if (!Frame().IsActive())
        return false;
    NavigationManager::Instance().SelectTab(content);
    AcceptDialogs();
    return NavigationManager::Instance().ActiveContent() == content;
}

/// Opens the lobby of a monster. Returns false if the current screen does not allow that.
bool ActivityStory::EnterLobby()
{
    if (!GoTo(Content::Combat))
        return false;
    if (Page().monsterList.IsVisible())
        Press(Page().FindTile(BogWisp)->button);
    return Page().lobby.IsActive();
}

void ActivityStory::InviteBot()
{
    auto &recruiting = Page().lobby.group.recruiting;
    recruiting.username.Change("Tjark");
    Press(recruiting.invite);
    // Also waits for the button, which is disabled for a moment after the group was created.
    Await([] {
        const auto &group = CombatTeamManager::Instance();
        return group.Team() && group.Team()->Members().size() == 2 && group.TeamIsReadyForCombat() &&
               Page().lobby.startFight.IsInteractable();
    });
}

void ActivityStory::BeginClanActivity(Activity activity)
{
    if (!GoTo(Content::Guild))
        return;
    // Returns the current page for each click, because the connection can be lost in between, which destroys
    // the page.
    const auto page = []() -> GuildPage & { return ActivePage<GuildPage>(); };
    if (activity == Activity::ClanEvent) {
        page().EnterClanPage(page().Panels()->GetTabIndex(page().events));
        Press(page().events.entries[0].createParty);
        Press(page().events.party.startEvent);
    } else {
        page().EnterClanPage(page().Panels()->GetTabIndex(page().bosses));
        Press(page().bosses.bosses[0].enterParty);
        Press(page().bosses.party.startFight);
    }
}

void ActivityStory::Begin(Activity activity)
{
    using enum Activity;
    switch (activity) {
    case Task:
        if (GoTo(Content::Mining))
            Press(ActivePage<ContentPageTasks>().FindTile(0)->button);
        return;
    case Fight:
        if (EnterLobby()) {
            Await([] { return Page().lobby.startFight.IsInteractable(); });
            Press(Page().lobby.startFight);
        }
        Await([] {
            const auto &fight = FightManager::Instance();
            return !fight.IsRunning() || !fight.Loot.LootedItems().IsEmpty();
        });
        return;
    case GroupLobby:
    case GroupFight:
        if (!EnterLobby())
            return;
        Press(Page().lobby.group.createGroup);
        if (activity == GroupLobby || State() != CombatState::InLobbyGroup)
            return;
        InviteBot();
        return Press(Page().lobby.startFight);
    case ClanEvent:
    case ClanBossFight:
        return BeginClanActivity(activity);
    case RaidLobby:
    case Raid:
        if (!GoTo(Content::Raids))
            return;
        Press(ActivePage<RaidsContentPage>().entryPages[0].gather);
        if (activity == Raid)
            Press(ActivePage<RaidsContentPage>().lobby.start);
        return;
    default:
        throw std::invalid_argument("This activity cannot be started directly");
    }
}

void ActivityStory::AcceptToast(std::string_view part)
{
    AdvanceTime(0.5);
    for (auto &toast : SoftPopupManager::Instance()->activeMessages)
        if (toast.message.Text().find(part) != std::string::npos) {
            toast.window.press(true);
            toast.window.press(false);
            break;
        }
    AcceptDialogs();
    if (auto &popup = Popup<GroupInvitationsPopup>(); popup.IsOpen() && popup.invitations.Size() > 0)
        Press(popup.invitations[popup.invitations.Size() - 1].accept);
    game->popups.ClosePopupIfActive(HardPopup::GroupInvitationsPopup);
}

void ActivityStory::JoinBots(Activity activity)
{
    using enum Activity;
    switch (activity) {
    case GroupFight:
        Command("group Torvald invite Ann bog_wisp");
        AcceptToast(Text("combat_invite"));
        if (State() != CombatState::InLobbyGroup || CombatTeamManager::Instance().LocalPlayerIsTeamLeader())
            return;
        Press(Page().lobby.group.ready);
        return Await([] { return FightManager::Instance().IsRunning(); });
    case ClanEvent: // a different event than the one that `Begin` starts
        Command("event-party Signe Crafting");
        Command("event-invite Signe");
        AcceptToast("invites you to a clan event");
        return Command("event-start Signe");
    case ClanBossFight:
        Command("boss Signe party MalignantSpider");
        Command("boss Signe invite");
        AcceptToast("invites you to fight a clan boss");
        return Command("boss Signe start");
    case Raid:
        Command("raid Torvald invite Ann");
        AcceptToast("wants you in a raid");
        if (!RaidsLobbyManager::IsInRaidParty() || RaidsLobbyManager::Instance().LocalPlayerIsRaidLeader())
            return;
        Press(ActivePage<RaidsContentPage>().lobby.ready);
        return Await([] { return RaidManager::Instance().IsInRaid(); });
    default:
        throw std::invalid_argument("Bots do not invite to this activity");
    }
}

void ActivityStory::LeaveAllExceptTask()
{
    game->popups.CloseAllActivePopups();
    if (GetViewModel<RaidScreen>().IsActive())
        Press(GetViewModel<RaidScreen>().leave);
    LeaveFullWindow();
    if (GetViewModel<MinigameActiveStaticPopup>().IsActive())
        Press(GetViewModel<MinigameActiveStaticPopup>().exitEvent);
    if (State() == CombatState::InLobbySolo || State() == CombatState::InLobbyGroup) {
        GoTo(Content::Combat);
        Press(Page().lobby.leaveLobby);
    }
    GoTo(Content::HomePage);
    if (Banner().IsActive())
        Press(Banner().exitCombat);
    if (RaidsLobbyManager::IsInRaidParty() && GoTo(Content::Raids))
        Press(ActivePage<RaidsContentPage>().lobby.leave);
    if (ClanEventParty::Instance().EventType() != ClanEventType::None && GoTo(Content::Guild))
        Press(ActivePage<GuildPage>().events.party.leaveEvent);
    if (ClanBossParty::Instance().Boss() && GoTo(Content::Guild))
        Press(ActivePage<GuildPage>().bosses.party.leaveParty);
    game->popups.CloseAllActivePopups();
    StopBots();
}

void ActivityStory::StopBots()
{
    // Waits until the bots have responded to the player's invitations. Otherwise they could join again after
    // they have left.
    Clock::Step(2.5);
    for (const auto *line : {"event-leave Signe", "boss Signe leave", "boss Tjark leave", "event-reset Ann",
                             "group Torvald leave", "raid Torvald leave"})
        Command(line);
}

void ActivityStory::VisitEveryScreen(const std::function<void(const std::string &)> &check)
{
    const auto checkWhenIdle = [&](const std::string &screenName) {
        TrySynchronize();
        AdvanceTime(0.1);
        EXPECT_TRUE(WaitUntil([] { return !HasWebRequests(); }));
        AdvanceTime(0.2);
        check(screenName);
    };
    checkWhenIdle("at first");
    game->popups.CloseAllActivePopups();
    OpenPopups(checkWhenIdle);
    auto &navigation = NavigationManager::Instance();
    for (auto &page : navigation.contentPages)
        for (int tab = 0; tab < std::max(1, page.Panels()->GetTabCount()); ++tab) {
            navigation.SelectTab(page.ContentType());
            if (tab > 0)
                page.Panels()->SelectPanel(tab);
            checkWhenIdle(EnumName(page.ContentType()) + ' ' + std::to_string(tab));
        }
    navigation.SelectTab(Content::HomePage);
    for (int seconds = 0; seconds < 60; ++seconds)
        Clock::Step(1);
    checkWhenIdle("a minute later");
    game->popups.CloseAllActivePopups();
}

bool ActivityStory::HasWebRequests()
{
    const auto *web = QCoreApplication::instance()->findChild<QNetworkAccessManager *>();
    return web && std::ranges::any_of(web->findChildren<QNetworkReply *>(),
                                      [](const auto *reply) { return !reply->isFinished(); });
}

bool ActivityStory::IsPlaying()
{
    return Scenes::ActiveScene() == "Game" && !Scenes::IsChanging() && NetworkClient::IsConnected() &&
           PlayerData::LoginDataInitialized;
}

bool ActivityStory::FlushMessages()
{
    if (NetworkSimulation::Delay <= 0)
        return TrySynchronize();
    try {
        NetworkClient::TcpClient->SendAndWait(20'000, "");
    } catch (const std::exception &) {
        return false; // the connection was lost
    }
    Clock::Step(0);
    return NetworkClient::IsConnected();
}

void ActivityStory::PassSeconds(double seconds)
{
    for (; (!IsPlaying() || FlushMessages()) && seconds > 0; seconds -= 0.5)
        Clock::Step(0.5);
    AdvanceTime(0.05);
}

void ActivityStory::OpenPopups(const std::function<void(const std::string &)> &check)
{
    for (size_t i = 0; i < Frame().header.Size(); ++i)
        if (auto *button = dynamic_cast<HeaderButton *>(&Frame().header[i])) {
            button->button.click();
            check("button " + std::to_string(i));
            game->popups.CloseAllActivePopups();
        }
    auto &menu = Popup<SidebarMenuPopup>();
    for (auto *entry : ScreenTree::WidgetsOf(menu)) {
        if (entry == &menu.logOut || entry == &menu.community || entry == &menu.debugTools)
            continue;
        Popups::Open<SidebarMenuPopup>();
        entry->click();
        check(ScreenTree::NameOf(menu, *entry));
        game->popups.CloseAllActivePopups();
    }
}

void ActivityStory::ExpectMarkupAsPlainText()
{
    for (auto *viewModel : ScreenTree::AllScreens(*game))
        for (const auto *widget : ScreenTree::WidgetsOf(*viewModel)) {
            if (!widget->IsMarkup() || widget->Text().find("Mallory") == std::string::npos)
                continue;
            const auto words = Markup::ToPlainText(QString::fromStdString(widget->Text())).toStdString();
            EXPECT_NE(words.find(NameWithMarkup), std::string::npos)
                << ScreenTree::NameOf(*viewModel, *widget) << ": " << widget->Text();
        }
    EXPECT_EQ(server->WebApi.Requests["/spy.png"], 0);
}
