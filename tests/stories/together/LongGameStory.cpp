#include <QQuickItem>
#include <QTest>

#include <cmath>
#include <deque>
#include <iostream>
#include <limits>
#include <map>

#include "base/Random.h"
#include "data/inventory/InventoryLimits.h"
#include "messages/ClanMessages.h"
#include "messages/CombatMessages.h"
#include "messages/MarketMessages.h"
#include "messages/RaidMessages.h"
#include "server/NetworkSimulation.h"
#include "server/clan/Clans.h"
#include "server/combat/PvmStats.h"
#include "state/clan/GuildManager.h"
#include "tests/Browser.h"
#include "tests/stories/together/ActivityStory.h"
#include "tests/stories/together/ClickSequences.h"
#include "tests/stories/together/ResponseCheck.h"
#include "tests/stories/together/ScreenTree.h"
#include "ui/popups/LoadingPopup.h"
#include "ui/widgets/AmountPicker.h"
#include "ui/widgets/DropDown.h"
#include "ui/widgets/Slider.h"
#include "ui/widgets/TextField.h"
#include "ui/widgets/Toggle.h"

namespace
{
/// Clicks random widgets all over the game. A failure reports the random seed, which repeats the run:
///
///     SEEDS="17 18" ./test stories --gtest_filter=*LongGameStory*
///
/// `DELAY=0.3` adds a simulated network delay. The test then sometimes clicks without waiting for responses.
class LongGameStory : public ActivityStory, public testing::WithParamInterface<std::uint64_t>
{
protected:
    void PlayAtRandom()
    {
        Ann().Quests = {}; // the server then rolls new quests
        server->Console.Run("veteran Ann");
        auto &clan = server->Clans.Find("Lanternkeepers")->Guild;
        clan.Promote("Ann", GuildRank::deputy);
        clan.AllMembers.At("Ann").HasVaultAccess = true;
        server->Console.Run("clan-apply Halvard Lanternkeepers");
        server->Console.Run("give Ann fletch_finch_1 1");
        Window();
        ASSERT_NO_FATAL_FAILURE(Play(Ann()));
        const int steps = qEnvironmentVariableIntValue("STEPS");
        TakeSteps(steps > 0 ? steps : 150);
    }
    /// Delays the response with the combat statistics and responds to later requests first, like a server
    /// that reads them from a database.
    void DelayStatistics()
    {
        delaysStatistics = true;
        server->GameServer.Replace<RequestPvmStatsMessage>(
            [this](auto &session, const auto &) { lateResponses.Start(SendStatistics(*session.Player)); });
    }
    /// Makes the server pause at random: it neither reads nor sends for a while, and the client continues.
    void PauseServerAtRandom() { pausesServer = true; }
    void StartServer() override
    {
        lateResponses.StopAll();
        Story::StartServer();
        if (delaysStatistics)
            DelayStatistics();
    }

private:
    Routine<> SendStatistics(const Player &player)
    {
        const auto session = server->GameServer.Find(player)->Id;
        co_await Clock::Seconds(NetworkSimulation::LossRandom.Next(20, 600) / 1000.0);
        if (const auto *still = server->GameServer.Find(player); still && still->Id == session)
            server->GameServer.Send(*still, PvmStatsMessage{.Stats = PvmStats::Of(player)});
    }

    void TakeSteps(int steps)
    {
        server->Random.Seed(GetParam());
        NetworkSimulation::LossRandom.Seed(GetParam());
        for (int step = 0; step < steps && !HasFailure(); ++step) {
            TakeStep();
            EnsureSignedIn();
            if (step % 10 == 9)
                ExpectIdle();
        }
        if (!HasFailure())
            return;
        std::cout << "Seed " << GetParam() << ". The last steps:\n";
        for (const auto &line : recentSteps)
            std::cout << "  " << line << '\n';
    }

    /// Waits until all messages are processed, and expects client and server to be in sync, with no loading
    /// popup left.
    void ExpectIdle()
    {
        ASSERT_TRUE(WaitUntil([] { return !HasWebRequests(); }));
        if (!IsPlaying() || !TrySynchronize())
            return;
        // The server sends the clan's credits and items only on request.
        if (GuildManager::FindOurGuild()) {
            NetworkClient::SendData(RequestGuildStateMessage());
            NetworkClient::SendData(RequestGuildVaultMessage());
        }
        ExpectSynchronized();
        if (delaysStatistics) // a request for the combat statistics may be pending
            ASSERT_TRUE(WaitUntil([this] { return !Popup<LoadingPopup>().IsOpen(); }));
        AdvanceTime(0.3);
        auto &popups = game->popups;
        EXPECT_FALSE(Popup<LoadingPopup>().IsOpen()) << "No request is pending.";
        EXPECT_TRUE(!popups.Background()->IsActive() || popups.GetMostRecentlyOpenedPopup())
            << "The dark background is shown without a popup.";
    }

    using WidgetsByName = std::map<std::string, std::vector<Widget *>>; // by the widget's name

    /// Signs in again if a click has led out of the game.
    void EnsureSignedIn()
    {
        ASSERT_TRUE(StepUntil([] { return !Scenes::IsChanging(); }));
        Window(); // opens the window again if the game has quit
        if (IsPlaying())
            return;
        Note("signs in");
        AdvanceTime(3);
        NetworkClient::Disconnect({}, false, true);
        ASSERT_TRUE(StepUntil([] { return !Scenes::IsChanging() && Scenes::ActiveScene() == "MainMenu"; }));
        game->popups.CloseAllActivePopups();
        ASSERT_NO_FATAL_FAILURE(Play(Ann()));
    }

    /// Waits for all responses, or sometimes only for a few seconds when a network delay is simulated.
    /// Returns whether the game continues.
    bool AwaitResponses()
    {
        if (NetworkSimulation::Delay <= 0 || random.Next(3) == 0)
            return TrySynchronize();
        PassSeconds(OneOf(std::vector<double>{0.5, 2, 6}));
        return IsPlaying();
    }
    /// Delivers no messages for some seconds, then all together.
    void InterruptNetwork()
    {
        const double delay = std::exchange(NetworkSimulation::Delay, std::numeric_limits<double>::infinity());
        PassSeconds(random.Next(2, 8));
        NetworkSimulation::DeliverAll();
        NetworkSimulation::Delay = delay;
    }

    void TakeStep()
    {
        if (NetworkSimulation::Delay > 0 && IsPlaying())
            FlushMessages();
        if (IsPlaying() && random.Next(4) == 0)
            SendInvalidRequest();
        const int roll = random.Next(100);
        if (const bool needsResponses = roll < 5 || roll >= 85; pausesServer)
            PauseOrResumeServer(needsResponses);
        if (roll < 5)
            StartRandomActivity();
        else if (roll < 15)
            RunUnlessInterrupted([&] { RunClickSequence(); });
        else if (roll < 75)
            ClickRandomWidget();
        else if (roll < 85)
            LetTimePass();
        else if (roll < 95)
            Console(OneOf(std::vector<std::string>(std::begin(ServerEvents), std::end(ServerEvents))));
        else if (roll < 97)
            ChangeFreeSlots();
        else if (roll < 99)
            Escape();
        else
            Interrupt();
    }

    /// Pauses the simulated server at random. Resumes it when the pause is over, or if `mustResume` is set.
    void PauseOrResumeServer(bool mustResume)
    {
        const bool isPaused = std::isinf(NetworkSimulation::Delay);
        if (isPaused && (mustResume || Clock::Now() >= resumesAt)) {
            Note("the server resumes");
            NetworkSimulation::Delay = 0.05;
            NetworkSimulation::DeliverAll();
        } else if (!isPaused && !mustResume && random.Next(8) == 0) {
            Note("the server pauses");
            NetworkSimulation::Delay = std::numeric_limits<double>::infinity();
            resumesAt = Clock::Now() + random.Next(10, 300);
        }
    }

    /// Sends a request that the server rejects, while others may be in flight.
    void SendInvalidRequest()
    {
        const auto sendRequest = [this](const auto &message) {
            Note("sends an invalid request: " + ToJson(message));
            NetworkClient::SendData(message);
        };
        constexpr auto nobody = "Nobdy";
        switch (random.Next(9)) {
        case 0:
            return sendRequest(InvitePlayerToRaidsMessage{.Username = nobody, .RequestResponse = true});
        case 1:
            return sendRequest(SendCombatTeamInvitationMessage{.ToUsername = nobody});
        case 2:
            return sendRequest(SendGuildInviteMessage{.PlayerReceivingInvite = nobody});
        case 3:
            return sendRequest(ApplyToCombatLobbyMessage{.CombatLobbyLeaderUsername = nobody});
        case 4:
            return sendRequest(SendApplicationToRaidLobbyMessage{.RaidLeaderUsername = nobody});
        case 5:
            return sendRequest(AcceptRaidInvitationMessage{.Username = nobody});
        case 6:
            return sendRequest(
                CreateBuyOfferMessage{.ItemId = SampleItems::Ore, .Amount = 1000, .Price = 2'000'000});
        case 7:
            return sendRequest(SendItemToPlayerMessage{
                .ItemId = SampleItems::Gold, .ItemAmount = 1, .UserReceivingItem = nobody});
        default:
            return sendRequest(KickGuildMemberMessage{.Username = nobody});
        }
    }
    void Console(const std::string &line)
    {
        Note(line + " -> " + server->Console.Run(line));
        AwaitResponses(); // the command may have ended the connection
        AdvanceTime(0.1);
        if (line.find("-health") != line.npos) // the client receives the new health with the next hit
            PassSeconds(6);
    }
    void LetTimePass()
    {
        const double seconds = OneOf(std::vector<double>{0.5, 2, 5, 15});
        Note(std::to_string(seconds) + " s pass");
        PassSeconds(seconds);
        if (NetworkSimulation::Delay > 0 && random.Next(3) == 0)
            InterruptNetwork();
    }
    /// Starts a random activity directly. Random clicks would seldom get that far.
    void StartRandomActivity()
    {
        using enum Activity;
        const auto activity = OneOf(
            std::vector{Task, Fight, GroupLobby, RaidLobby, GroupFight, ClanEvent, ClanBossFight, Raid});
        const bool joinsBots = activity >= GroupFight && activity <= Raid && random.Next(2);
        Note("starts activity " + std::to_string(int(activity)));
        game->popups.CloseAllActivePopups();
        RunUnlessInterrupted([&] {
            joinsBots ? JoinBots(activity) : Begin(activity);
            Note("is now in " + CurrentActivities());
        });
    }
    /// Performs the action. Ignores its exceptions if another page has opened or the player was signed out in
    /// the meantime.
    void RunUnlessInterrupted(const std::function<void()> &action)
    {
        try {
            action();
        } catch (const std::bad_cast &) {
            Note("is on another page");
        } catch (const std::logic_error &) {
            if (IsPlaying())
                throw;
            Note("is signed out");
        }
    }
    void RunClickSequence()
    {
        const auto &sequence =
            OneOf(std::vector<ClickSequence>(std::begin(ClickSequences), std::end(ClickSequences)));
        Note(std::string("runs a click sequence: ") + sequence.Clicks);
        game->popups.CloseAllActivePopups();
        if (!GoTo(sequence.Page))
            return LeaveAllExceptTask(); // leaves an activity that fills the window
        std::istringstream steps(sequence.Clicks);
        std::string step;
        steps >> step;
        auto &page = *NavigationManager::Instance().ActivePage();
        for (int tab = 0; tab < page.Panels()->GetTabCount() && FindIn(page, step).empty(); ++tab) {
            page.Panels()->SelectPanel(tab);
            AdvanceTime(0.2);
            if (!IsPlaying())
                return; // the page no longer exists
        }
        do {
            ASSERT_TRUE(WaitUntil([] { return !HasWebRequests(); }));
            if (!AwaitResponses())
                return;
            AdvanceTime(0.2);
            const auto kinds = FindTarget(step);
            if (kinds.empty())
                return; // not available at the moment
            ClickOneOf(Choose(kinds), step.substr(std::min(step.find('='), step.size())));
        } while (steps >> step);
    }
    /// Returns the widgets that match one step of a `ClickSequence`. Searches the uppermost popup. If no
    /// popup is open, searches the page, then everything around it.
    WidgetsByName FindTarget(const std::string &step)
    {
        if (auto *popup = game->popups.GetMostRecentlyOpenedPopup())
            return FindIn(*popup, step);
        auto found = FindIn(*NavigationManager::Instance().ActivePage(), step);
        return found.empty() ? FindIn(*game, step) : found;
    }
    static WidgetsByName FindIn(ViewModel &root, const std::string &step)
    {
        const auto name = step.substr(0, step.find_first_of(":="));
        const auto colon = step.find(':');
        const auto text = colon == step.npos ? "" : step.substr(colon + 1);
        WidgetsByName found;
        for (const auto &[clickable, widgets] : FindClickable(root))
            for (auto *widget : widgets)
                if (clickable.starts_with(name) && widget->Text().starts_with(text))
                    found[clickable].push_back(widget);
        return found;
    }
    void Escape()
    {
        Note("presses Escape");
        game->popups.pressEscape();
        AdvanceTime(0.3);
    }
    /// Fills the inventory almost completely, or empties most of it.
    void ChangeFreeSlots()
    {
        auto &ann = Ann();
        const bool fills = random.Next(2);
        const int slotCount = InventoryLimits::UnlockedSlots(ann);
        Note(fills ? "receives many items" : "loses many items");
        for (int i = 0; i < slotCount; ++i)
            if (fills && ann.Inventory.OccupiedSlotCount() < slotCount - 1)
                server->Console.Run("give Ann " + std::to_string(AnyItem()) + ' ' +
                                    std::to_string(random.Next(1, 20)));
            else if (!fills && ann.Inventory.OccupiedSlotCount() > slotCount / 2)
                server->Console.Run("take Ann " + std::to_string(ann.Inventory.Items().back()->ItemId) +
                                    " 1000000");
    }
    void Interrupt()
    {
        switch (random.Next(4)) {
        case 0:
            Note("loses the connection");
            server->Console.Run("end Ann dropped");
            ASSERT_TRUE(WaitUntil([] { return !NetworkClient::IsConnected(); }));
            return AdvanceTime(1);
        case 1:
            Note("logs out");
            NetworkClient::Disconnect({}, true, true);
            return AdvanceTime(1);
        case 2:
            Note("is offline for an hour");
            return StayOffline("Ann", std::chrono::hours(1));
        default:
            Note("restarts client and server");
            QuitGame();
            server.reset();
            StartServer();
            StartGame();
            Window();
        }
    }

    /// Clicks a random widget, mostly in the uppermost popup, since it covers everything below.
    void ClickRandomWidget()
    {
        ViewModel *root = game->popups.GetMostRecentlyOpenedPopup();
        if (!root || random.Next(10) == 0)
            root = game.get();
        const auto kinds = FindClickable(*root);
        kinds.empty() ? AdvanceTime(0.1) : ClickOneOf(Choose(kinds));
    }
    static WidgetsByName FindClickable(ViewModel &root)
    {
        WidgetsByName kinds; // grouped by name: otherwise most clicks would hit one of the many item slots
        for (auto *viewModel : ScreenTree::ActiveScreens(root))
            for (auto *widget : ScreenTree::WidgetsOf(*viewModel))
                if (IsClickable(*viewModel, *widget))
                    kinds[ScreenTree::NameOf(*viewModel, *widget)].push_back(widget);
        return kinds;
    }
    void ClickOneOf(const WidgetsByName::value_type &kind, const std::string &typed = "")
    {
        const auto &[name, widgets] = kind;
        auto &widget = *OneOf(widgets);
        Note("clicks " + name + " \"" + widget.Text() + '"');
        auto *field = dynamic_cast<TextField *>(&widget);
        field && !typed.empty() ? field->edit(QString::fromStdString(typed.substr(1))) : Touch(widget);
        // Waits until the server has received the messages of this click. Otherwise the test could not be
        // repeated with the same random seed.
        if (NetworkSimulation::Delay > 0 && IsPlaying())
            FlushMessages();
        AdvanceTime(0.2);
    }
    /// Picks a kind of widget at random. Kinds that were seldom clicked are more likely, so that the test
    /// reaches popups and the end of dialogs.
    const WidgetsByName::value_type &Choose(const WidgetsByName &kinds)
    {
        const auto *chosen = &*kinds.begin();
        double lowestRoll = std::numeric_limits<double>::max();
        for (const auto &kind : kinds)
            if (const double roll = random.NextDouble() * std::pow(1 + clicks[kind.first], 2);
                roll < lowestRoll) {
                lowestRoll = roll;
                chosen = &kind;
            }
        ++clicks[chosen->first];
        return *chosen;
    }
    static bool IsClickable(const ViewModel &viewModel, const Widget &widget)
    {
        if (!widget.IsVisible() || !widget.IsInteractable() || !widget.IsDrawn() ||
            viewModel.View().contains("/debug/"))
            return false;
        const auto isA = [&](const char *type) { return widget.inherits(type); };
        return std::ranges::any_of(std::vector{"AmountPicker", "DropDown", "Slider", "TextField", "Toggle"},
                                   isA) ||
               (widget.OnClick.HasSubscribers() && !widget.VisibleBounds().isEmpty());
    }
    void Touch(Widget &widget)
    {
        if (auto *field = dynamic_cast<TextField *>(&widget)) {
            field->edit(QString::fromStdString(OneOf(
                std::vector<std::string>{"", "1", "7", "1000", "-3", "2000000000", "99999999999999999999",
                                         "Signe", "ann", "Bo", "ore", "hello there", "Lanternkeepers"})));
            if (random.Next(3) == 0)
                field->submit();
        } else if (auto *amount = dynamic_cast<AmountPicker *>(&widget)) {
            random.Next(2) ? amount->maximum.click() : amount->field.edit("7");
        } else if (auto *slider = dynamic_cast<Slider *>(&widget)) {
            slider->move(slider->Minimum() + random.NextDouble() * (slider->Maximum() - slider->Minimum()));
        } else if (auto *toggle = dynamic_cast<Toggle *>(&widget)) {
            toggle->toggle();
        } else if (auto *choice = dynamic_cast<DropDown *>(&widget); choice && choice->Size() > 0) {
            choice->clickHeader();
            // Selects the first entry more often, because it is the most likely to be available.
            choice->choose(random.Next(2) ? 0 : random.Next(int(choice->Size())));
        } else {
            ClickAt(widget);
        }
    }
    /// Clicks at the widget's position, even if something covers it.
    void ClickAt(const Widget &widget)
    {
        const auto bounds = widget.VisibleBounds();
        if (bounds.isEmpty())
            return;
        const auto *stage = Window().rootObject()->findChild<QQuickItem *>("stage");
        const auto middle = (stage ? stage : Window().rootObject())->mapToScene(bounds.center()).toPoint();
        QTest::mouseMove(&Window(), middle);
        AdvanceTime(0.02);
        QTest::mouseClick(&Window(), random.Next(20) ? Qt::LeftButton : Qt::RightButton, {}, middle);
    }

    int AnyItem()
    {
        return std::next(ItemDatabase::ItemList.begin(), random.Next(int(ItemDatabase::ItemList.Size())))
            ->first;
    }
    template<class T>
    T OneOf(const std::vector<T> &choices)
    {
        return choices[size_t(random.Next(int(choices.size())))];
    }
    void Note(std::string line)
    {
        recentSteps.push_back(std::move(line));
        if (recentSteps.size() > 60)
            recentSteps.pop_front();
    }

    Browser browser;
    const ResponseCheck responseCheck;
    Random random{GetParam()};
    std::map<std::string, int> clicks; ///< number of clicks by widget name
    std::deque<std::string> recentSteps;
    bool delaysStatistics = false; ///< whether the response with the combat statistics is delayed
    bool pausesServer = false;
    double resumesAt = 0;
    Routines lateResponses;
};

std::vector<std::uint64_t> Seeds()
{
    std::istringstream seeds(qEnvironmentVariable("SEEDS", "1 2").toStdString());
    return {std::istream_iterator<std::uint64_t>(seeds), {}};
}
} // namespace

TEST_P(LongGameStory, ClientAndServerStayInSync)
{
    PlayAtRandom();
}

TEST_P(LongGameStory, StayInSyncOnASlowConnection)
{
    if (NetworkSimulation::Delay <= 0)
        NetworkSimulation::Delay = GetParam() % 2 ? 2 : 7;
    PlayAtRandom();
}

TEST_P(LongGameStory, StayInSyncWhenResponsesTakeFortySeconds)
{
    NetworkSimulation::Delay = 20;
    PlayAtRandom();
}

TEST_P(LongGameStory, StayInSyncWhenStatisticsAreLate)
{
    NetworkSimulation::Delay = 0.05;
    DelayStatistics();
    PlayAtRandom();
}

TEST_P(LongGameStory, StayInSyncWhenPacketsAreLost)
{
    NetworkSimulation::Delay = 0.05;
    NetworkSimulation::Loss = 0.25;
    PlayAtRandom();
}

TEST_P(LongGameStory, StayInSyncWhenTheServerPauses)
{
    NetworkSimulation::Delay = 0.05;
    PauseServerAtRandom();
    PlayAtRandom();
}

INSTANTIATE_TEST_SUITE_P(Seed, LongGameStory, testing::ValuesIn(Seeds()),
                         [](const auto &seed) { return std::to_string(seed.param); });
