/*
 * Checks when scenes are created, shown, started and destroyed. Test scenes and event
 * subscriptions append words to one shared string, whose order is then compared. `Load` merely
 * stores a request, and the clock steps carry it out. Scenes are registered globally, so the
 * fixture clears them after each test.
 */
#include <gtest/gtest.h>

#include "engine/Clock.h"
#include "engine/Scenes.h"

namespace
{
std::string calls;

struct RecordingScene : Scene {
    std::string name;
    explicit RecordingScene(std::string name) : name(std::move(name))
    {
        // The active scene already has the new name while the scene is being constructed.
        calls += " make-" + this->name + "-in-" + Scenes::ActiveScene();
    }
    ~RecordingScene() override { calls += " gone"; }
    void Show() override { calls += " show"; }
    void Start() override { calls += " start-" + name; }
    void Hide() override { calls += " hide"; }
};

class ScenesTest : public testing::Test
{
protected:
    ScenesTest()
    {
        calls.clear();
        for (const std::string name : {"MainMenu", "Game"})
            Scenes::Add(name, [name] { return std::make_unique<RecordingScene>(name); });
    }
    ~ScenesTest() override { Scenes::Clear(); }

    Subscription changed = Scenes::OnSceneCreated.Subscribe([] { calls += " changed"; });
    Subscription loaded =
        Scenes::OnSceneLoaded.Subscribe([](const auto &name) { calls += " loaded-" + name; });
};
} // namespace

TEST_F(ScenesTest, CallTheirFunctionsInOrder)
{
    Scenes::Load("MainMenu");
    EXPECT_EQ(calls, "");
    Clock::Step(0.1);
    // `exchange` also empties the log, so the next comparison covers just the following step.
    EXPECT_EQ(std::exchange(calls, {}), " make-MainMenu-in-MainMenu show changed loaded-MainMenu");
    // `Start` comes one frame after the scene was created and shown.
    Clock::Step(0.1);
    EXPECT_EQ(std::exchange(calls, {}), " start-MainMenu");
    Scenes::Load("Game");
    Clock::Step(0.1);
    EXPECT_EQ(std::exchange(calls, {}), " hide gone make-Game-in-Game show changed loaded-Game");
}

TEST_F(ScenesTest, ASceneIsReplacedOnlyAfterItsStart)
{
    // Requests the next scene while "Game" has been shown but not yet started.
    const auto back = Scenes::OnSceneLoaded.Subscribe([](const auto &name) {
        if (name == "Game")
            Scenes::Load("MainMenu");
    });
    Scenes::Load("MainMenu");
    Scenes::Load("Game");
    Clock::Step(0.1);
    // "Game" exists at this point and its replacement is already requested. The rest of the log
    // must still begin with its start, before it is hidden and destroyed.
    calls.clear();
    for (int frame = 0; frame < 3; ++frame)
        Clock::Step(0.1);
    EXPECT_EQ(calls,
              " start-Game hide gone make-MainMenu-in-MainMenu show changed loaded-MainMenu start-MainMenu");
    EXPECT_THROW(Scenes::Load("Nowhere"), std::invalid_argument);
}
