#include <QQuickItem>
#include <QTest>

#include <deque>
#include <iostream>
#include <map>

#include "base/Random.h"
#include "data/items/InventoryLimits.h"
#include "messages/ClanMessages.h"
#include "state/clan/GuildManager.h"
#include "tests/Browser.h"
#include "tests/stories/together/ActivityStory.h"
#include "tests/stories/together/Sight.h"
#include "ui/popups/LoadingPopup.h"
#include "ui/widgets/Choice.h"
#include "ui/widgets/Slider.h"
#include "ui/widgets/TextField.h"
#include "ui/widgets/Toggle.h"

namespace
{
/// What the others do, and what comes about by itself.
constexpr const char *Occasions[] = {
    "group Torvald invite Ann bog_wisp",
    "group Torvald kick Ann",
    "group Sunniva apply Ann",
    "raid Runa invite Ann reckoning",
    "raid Runa invite Ann citadel",
    "raid Runa kick Ann",
    "raid Halvard apply Ann",
    "raidrun Ann battle",
    "raidrun Ann win",
    "raidrun Ann lose",
    "raidrun Ann item bronze_bar 50",
    "event-party Signe Gathering",
    "event-party Signe Crafting",
    "event-party Signe CombatBigLootDaily",
    "event-invite Signe",
    "event-start Signe",
    "event-leave Signe",
    "event-end Ann",
    "event-reset Ann",
    "event-offer mining 5",
    "boss Tjark party MalignantSpider",
    "boss Tjark invite",
    "boss Tjark start",
    "boss Tjark leave",
    "boss-health Ann 1",
    "fighter-health Ann 1",
    "clan-invite Sunniva Ann",
    "clan-join Ann Lanternkeepers deputy",
    "clan-kick Signe Ann",
    "market-send Sunniva Ann copper_ore 20",
    "market-offer Sunniva sells copper_ore 30 2",
    "market-offer Sunniva buys copper_ore 30 4",
    "boost Ann 60",
    "assign Ann turkey 3",
    "quest Ann ListItem",
    "finish Ann ListItem",
    "holiday-drop Ann 5",
    "say Signe general hello",
    "say Signe clan_private hello",
    "whisper Runa Ann hello",
    "endfight Ann",
    "chest Ann 700",
    "give Ann gold 5000",
};

/// Ann presses whatever comes under her hand, all over the game. A failure names the seed, which repeats it:
///
///     SEEDS="17 18" ./test stories --gtest_filter=*LongGameStory*
class LongGameStory : public ActivityStory, public testing::WithParamInterface<std::uint64_t>
{
protected:
    void PlayLong(int steps)
    {
        server->Random.Seed(GetParam());
        for (int step = 0; step < steps && !HasFailure(); ++step) {
            TakeAStep();
            EnsurePlay();
            if (step % 10 == 9)
                ExpectRest();
        }
        if (!HasFailure())
            return;
        std::cout << "Seed " << GetParam() << ". The last steps:\n";
        for (const auto &line : done)
            std::cout << "  " << line << '\n';
    }

    /// Both sides have nothing more to say.
    void ExpectRest()
    {
        ASSERT_TRUE(Arrives([] { return !IsAskingTheWeb(); }));
        if (!IsPlaying() || !SettlesDown())
            return;
        if (GuildManager::FindOurGuild()) { // of whose possessions she hears when she looks
            NetworkClient::SendData(RequestGuildStateMessage());
            NetworkClient::SendData(RequestGuildVaultMessage());
        }
        ExpectBothSidesAlike();
        Pass(0.3);
        auto &popups = game->popups;
        EXPECT_FALSE(Popup<LoadingPopup>().IsOpen()) << "Nobody waits for anything.";
        EXPECT_TRUE(!popups.Background()->IsActive() || popups.GetMostRecentlyOpenedPopup())
            << "It is dark without a popup.";
    }

private:
    static bool IsPlaying()
    {
        return Scenes::ActiveScene() == "Game" && !Scenes::IsChanging() && NetworkClient::IsConnected() &&
               PlayerData::LoginDataInitialized;
    }
    /// Whatever has led out of the game, she signs in again.
    void EnsurePlay()
    {
        ASSERT_TRUE(StepUntil([] { return !Scenes::IsChanging(); }));
        Window(); // the game may have quit meanwhile
        if (IsPlaying())
            return;
        Note("signs in");
        Pass(3);
        NetworkClient::Disconnect({}, false, true);
        ASSERT_TRUE(StepUntil([] { return !Scenes::IsChanging() && Scenes::ActiveScene() == "MainMenu"; }));
        game->popups.CloseAllActivePopups();
        ASSERT_NO_FATAL_FAILURE(Play(Ann()));
    }

    void TakeAStep()
    {
        const int draw = random.Next(100);
        if (draw < 5)
            Undertake();
        else if (draw < 75)
            TouchSomething();
        else if (draw < 85)
            LetTimePass();
        else if (draw < 95)
            Console(OneOf(std::vector<std::string>(std::begin(Occasions), std::end(Occasions))));
        else if (draw < 97)
            ChangeRoom();
        else if (draw < 99)
            Escape();
        else
            Interrupt();
    }

    void Console(const std::string &line)
    {
        Note(line + " -> " + server->Console.Run(line));
        Pass(0.1);
        if (line.find("-health") != line.npos) // her client hears of it with the next blow
            PassSeconds(6);
    }
    void LetTimePass()
    {
        const double seconds = OneOf(std::vector<double>{0.5, 2, 5, 15});
        Note(std::to_string(seconds) + " s pass");
        PassSeconds(seconds);
    }
    /// In long frames, since each is drawn.
    void PassSeconds(double seconds)
    {
        for (; seconds > 0 && (!IsPlaying() || SettlesDown()); seconds -= 0.5)
            Clock::Step(0.5);
        Pass(0.05);
    }
    /// On the straight way, which she would seldom find by chance.
    void Undertake()
    {
        using enum Activity;
        const auto activity =
            OneOf(std::vector{Task, Fight, GroupLobby, RaidLobby, GroupFight, ClanEvent, BossFight, Raid});
        const bool others = activity >= GroupFight && activity != RaidLobby && random.Next(2);
        Note("undertakes " + std::to_string(int(activity)));
        game->popups.CloseAllActivePopups();
        others ? Follow(activity) : Begin(activity);
        Note("and is in " + Doing());
    }
    void Escape()
    {
        Note("presses Escape");
        game->popups.pressEscape();
        Pass(0.3);
    }
    /// Nearly none is left, or there is plenty again.
    void ChangeRoom()
    {
        auto &ann = Ann();
        const bool fills = random.Next(2);
        const int places = InventoryLimits::UnlockedSlots(ann);
        Note(fills ? "gets many things" : "gets rid of many things");
        for (int i = 0; i < places; ++i)
            if (fills && ann.Inventory.TakenCount() < places - 1)
                server->Console.Run("give Ann " + std::to_string(AnyItem()) + ' ' +
                                    std::to_string(random.Next(1, 20)));
            else if (!fills && ann.Inventory.TakenCount() > places / 2)
                server->Console.Run("take Ann " + std::to_string(ann.Inventory.Items().back()->ItemId) +
                                    " 1000000");
    }
    void Interrupt()
    {
        switch (random.Next(4)) {
        case 0:
            Note("loses the link");
            server->Console.Run("end Ann dropped");
            ASSERT_TRUE(Arrives([] { return !NetworkClient::IsConnected(); }));
            return Pass(1);
        case 1:
            Note("logs out");
            NetworkClient::Disconnect({}, true, true);
            return Pass(1);
        case 2:
            Note("is away for an hour");
            return StayAway("Ann", std::chrono::hours(1));
        default:
            Note("starts anew");
            QuitGame();
            server.reset();
            StartServer();
            StartGame();
            Window();
        }
    }

    /// The uppermost popup keeps her from all that lies beneath it.
    void TouchSomething()
    {
        Screen *root = game->popups.GetMostRecentlyOpenedPopup();
        if (!root || random.Next(10) == 0)
            root = game.get();
        std::map<std::string, std::vector<Widget *>> kinds; // or she would hardly get past the many slots
        for (auto *screen : Sight::ActiveScreens(*root))
            for (auto *widget : Sight::WidgetsOf(*screen))
                if (CanBeTouched(*screen, *widget))
                    kinds[Sight::NameOf(*screen, *widget)].push_back(widget);
        if (kinds.empty())
            return Pass(0.1);
        const auto &[name, widgets] = *std::next(kinds.begin(), random.Next(int(kinds.size())));
        auto &widget = *OneOf(widgets);
        Note("touches " + name + " \"" + widget.Text() + '"');
        Touch(widget);
        Pass(0.2);
    }
    static bool CanBeTouched(const Screen &screen, const Widget &widget)
    {
        if (!widget.IsVisible() || !widget.IsInteractable() || !widget.IsDrawn() ||
            screen.View().contains("/debug/"))
            return false;
        return widget.OnClick.HasSubscribers() || widget.inherits("TextField") || widget.inherits("Slider") ||
               widget.inherits("Toggle") || widget.inherits("Choice");
    }
    void Touch(Widget &widget)
    {
        if (auto *field = dynamic_cast<TextField *>(&widget)) {
            field->edit(QString::fromStdString(OneOf(
                std::vector<std::string>{"", "1", "7", "1000", "-3", "2000000000", "99999999999999999999",
                                         "Signe", "ann", "Bo", "ore", "hello there", "Lanternkeepers"})));
            if (random.Next(3) == 0)
                field->submit();
        } else if (auto *slider = dynamic_cast<Slider *>(&widget)) {
            slider->move(slider->Minimum() + random.NextDouble() * (slider->Maximum() - slider->Minimum()));
        } else if (auto *toggle = dynamic_cast<Toggle *>(&widget)) {
            toggle->turn();
        } else if (auto *choice = dynamic_cast<Choice *>(&widget); choice && choice->Size() > 0) {
            choice->choose(random.Next(int(choice->Size())));
        } else {
            PressAt(widget);
        }
    }
    /// On the spot where it stands, whatever lies there.
    void PressAt(const Widget &widget)
    {
        const auto place = widget.PlaceInSight();
        if (place.isEmpty())
            return;
        const auto *stage = Window().rootObject()->findChild<QQuickItem *>("stage");
        const auto middle = (stage ? stage : Window().rootObject())->mapToScene(place.center()).toPoint();
        QTest::mouseMove(&Window(), middle);
        Pass(0.02);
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
        done.push_back(std::move(line));
        if (done.size() > 60)
            done.pop_front();
    }

    Browser browser;
    Random random{GetParam()};
    std::deque<std::string> done;
};

std::vector<std::uint64_t> Seeds()
{
    std::istringstream seeds(qEnvironmentVariable("SEEDS", "1 2").toStdString());
    return {std::istream_iterator<std::uint64_t>(seeds), {}};
}
} // namespace

TEST_P(LongGameStory, LosesNothing)
{
    server->Console.Run("veteran Ann");
    Window();
    ASSERT_NO_FATAL_FAILURE(Play(Ann()));
    const int steps = qEnvironmentVariableIntValue("STEPS");
    PlayLong(steps > 0 ? steps : 250);
}

INSTANTIATE_TEST_SUITE_P(Seed, LongGameStory, testing::ValuesIn(Seeds()),
                         [](const auto &seed) { return std::to_string(seed.param); });
