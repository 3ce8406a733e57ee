#include <gtest/gtest.h>

#include "engine/Clock.h"
#include "engine/Scenes.h"

namespace
{
std::string story;

struct Told : Scene {
    std::string name;
    explicit Told(std::string name) : name(std::move(name))
    {
        story += " make-" + this->name + "-in-" + Scenes::ActiveScene();
    }
    ~Told() override { story += " gone"; }
    void Show() override { story += " show"; }
    void Start() override { story += " start-" + name; }
    void Hide() override { story += " hide"; }
};

class ScenesTest : public testing::Test
{
protected:
    ScenesTest()
    {
        story.clear();
        for (const std::string name : {"MainMenu", "Game"})
            Scenes::Add(name, [name] { return std::make_unique<Told>(name); });
    }
    ~ScenesTest() override { Scenes::Clear(); }

    Subscription changed = Scenes::OnActiveSceneChanged.Subscribe([] { story += " changed"; });
    Subscription loaded =
        Scenes::OnSceneLoaded.Subscribe([](const auto &name) { story += " loaded-" + name; });
};
} // namespace

TEST_F(ScenesTest, ChangeInOrder)
{
    Scenes::Load("MainMenu");
    EXPECT_EQ(story, "");
    Clock::Step(0.1);
    EXPECT_EQ(std::exchange(story, {}), " make-MainMenu-in-MainMenu show changed loaded-MainMenu");
    Clock::Step(0.1);
    EXPECT_EQ(std::exchange(story, {}), " start-MainMenu");
    Scenes::Load("Game");
    Clock::Step(0.1);
    EXPECT_EQ(std::exchange(story, {}), " hide gone make-Game-in-Game show changed loaded-Game");
}

TEST_F(ScenesTest, ASceneLoadedByANewOneWaitsForItsStart)
{
    const auto back = Scenes::OnSceneLoaded.Subscribe([](const auto &name) {
        if (name == "Game")
            Scenes::Load("MainMenu");
    });
    Scenes::Load("MainMenu");
    Scenes::Load("Game");
    Clock::Step(0.1);
    story.clear();
    for (int frame = 0; frame < 3; ++frame)
        Clock::Step(0.1);
    EXPECT_EQ(story,
              " start-Game hide gone make-MainMenu-in-MainMenu show changed loaded-MainMenu start-MainMenu");
    EXPECT_THROW(Scenes::Load("Nowhere"), std::invalid_argument);
}
