#pragma once

#include <QQuickItem>

#include "screens/tutorial/FTUEPopup.h"
#include "screens/tutorial/TutorialSteps.h"
#include "state/player/PlayerData.h"
#include "tests/stories/lobby/LobbyStory.h"
#include "ui/navigation/TutorialState.h"

/// Plays the tutorial: clicks what the guide highlights in the game's window.
class TutorialStory : public LobbyStory
{
protected:
    enum { TurkeyLeg = 113, Seed = 9, Bow = 168, Arrow = 260 };

    struct Step {
        int Stage;
        int Number;
    };

    FTUEPopup &Guide() { return Popup<FTUEPopup>(); }
    static PlayerData &Client() { return PlayerData::Instance(); }
    Player &Ann() { return *server->Players.Find("Ann"); }

    /// Signs in the player Ann, who has reached this stage.
    void BeginAt(int stage)
    {
        AddPlayer("Ann").TutorialStage = FTUEStage(stage);
        Window();
        EnterGame(Ann());
    }
    void LoseConnection()
    {
        NetworkClient::Disconnect({}, true, true);
        ASSERT_TRUE(StepUntil([&] { return Scenes::ActiveScene() == "MainMenu" && !Scenes::IsChanging(); }));
        EXPECT_TRUE(TutorialState::IsCompleted()) << "the lobby would keep the tutorial's restrictions";
        EXPECT_FALSE(Guide().IsActive());
        AdvanceTime(0.5);
    }

    static int CountSteps(int stage) { return int(TutorialSteps::Of(FTUEStage(stage)).size()); }
    static std::string TextOf(Step step)
    {
        return Text("tutorial_info_stage_" + std::to_string(step.Stage) + '_' + std::to_string(step.Number));
    }
    bool IsAt(Step step) { return Guide().speechBubble.Text() == TextOf(step); }
    bool IsHighlighted() { return !Guide().target.HighlightedArea().isEmpty(); }

    /// Waits until the guide highlights the step's target, and checks that the target is fully visible.
    void Await(Step step)
    {
        SCOPED_TRACE("Stage " + std::to_string(step.Stage) + ", step " + std::to_string(step.Number));
        ASSERT_TRUE(StepUntil([&] { return IsAt(step) && IsHighlighted(); }, 0.05))
            << Guide().speechBubble.Text();
        AdvanceTime(1.2); // until the target is scrolled into view
        Input().At(Guide().target);
        const auto highlighted = Guide().target.HighlightedArea();
        EXPECT_EQ(highlighted, Guide().target.HighlightedWidget()->Bounds())
            << "The target is partly hidden.";
        const auto window = Layout();
        EXPECT_TRUE(window.contains(highlighted));
        for (const auto *part : {&Guide().speechBubble, &Guide().skipTutorial}) {
            EXPECT_FALSE(part->Bounds().intersects(highlighted)) << part->Text();
            EXPECT_TRUE(window.contains(part->Bounds()));
        }
        EXPECT_FALSE(Guide().speechBubble.Bounds().intersects(Guide().skipTutorial.Bounds()));
    }
    /// Plays from the step `from` up to `to`, without completing `to`.
    void Play(Step from, Step to, const std::function<void(Step)> &press)
    {
        for (auto step = from;
             step.Stage < to.Stage || (step.Stage == to.Stage && step.Number < to.Number);) {
            ASSERT_NO_FATAL_FAILURE(Await(step));
            press(step);
            // One step is skipped, because the shop already shows the right tab.
            step.Number += step.Stage == 5 && step.Number == 0 ? 2 : 1;
            if (step.Number == CountSteps(step.Stage))
                step = {step.Stage + 1, 0};
        }
    }
    void Play(Step from, Step to)
    {
        Play(from, to, [this](Step) { Click(Guide().target); });
    }
    /// Expects the guide's last message, after which the tutorial ends.
    void ExpectLastMessage()
    {
        ASSERT_TRUE(StepUntil([&] { return IsAt({8, 0}); }, 0.05)) << Guide().speechBubble.Text();
        AdvanceTime(0.5);
        EXPECT_TRUE(Guide().endTutorial.IsVisible());
        EXPECT_FALSE(Guide().skipTutorial.IsVisible());
    }
    QRectF Layout() { return Window().rootObject()->findChild<QQuickItem *>("stage")->boundingRect(); }
};
