#include <regex>

#include "screens/menu/SidebarMenuPopup.h"
#include "tests/stories/together/ActivityStory.h"
#include "tests/stories/together/ScreenTree.h"
#include "ui/look/GameBackgroundManager.h"
#include "ui/widgets/TextField.h"

namespace
{
/// Two players use the same device, one after the other.
class NextAccountStory : public ActivityStory
{
protected:
    using Texts = std::set<std::string>;

    /// Returns all texts and clickable widgets of the whole game, without numbers, because those change with
    /// time. Types `typedText` into each text field.
    Texts CollectTexts(const std::string &typedText = "")
    {
        Texts seen;
        VisitEveryScreen([&](const std::string &screenName) {
            for (auto *viewModel : ScreenTree::ActiveScreens(*game))
                for (auto *widget : ScreenTree::WidgetsOf(*viewModel)) {
                    const bool isFading = dynamic_cast<GameBackgroundManager *>(viewModel);
                    if (!widget->IsVisible() || isFading)
                        continue;
                    seen.insert(Describe(screenName, *viewModel, *widget));
                    if (auto *field = dynamic_cast<TextField *>(widget); field && !typedText.empty())
                        field->Change(typedText);
                }
        });
        return seen;
    }

    void SignOut(bool fromMenu)
    {
        if (fromMenu)
            Popup<SidebarMenuPopup>().OnLogoutPressed();
        else
            server->Console.Run("end " + PlayerData::Instance().Username + " dropped");
        ASSERT_TRUE(StepUntil([] { return !Scenes::IsChanging() && Scenes::ActiveScene() == "MainMenu"; }));
        ASSERT_TRUE(StepUntil([this] { return server->GameServer.SignedInExceptBots().empty(); }));
        game->popups.CloseAllActivePopups();
    }

    Player &bo = AddPlayer("Bo");

private:
    static std::string Describe(const std::string &screenName, const ViewModel &viewModel,
                                const Widget &widget)
    {
        static const std::regex numberOrTime("([0-9]+[dhms]? *)+");
        const auto text = std::regex_replace(widget.Text(), numberOrTime, "");
        return screenName + ": " + ScreenTree::NameOf(viewModel, widget) + " \"" + text + "\" " +
               widget.Icon();
    }
};
} // namespace

TEST_F(NextAccountStory, TheSecondPlayerSeesNothingOfTheFirst)
{
    // Ann plays first, because the order of the clans depends on when their members were online.
    ASSERT_NO_FATAL_FAILURE(Play(Ann()));
    ASSERT_NO_FATAL_FAILURE(SignOut(true));
    EnterGame(bo);
    CollectTexts(); // also collects the rewards for new players
    QuitGame();
    StartGame();
    EnterGame(bo);
    const auto expectedTexts = CollectTexts();
    SignOut(true);

    using enum Activity;
    for (const auto activity : {Task, Fight, GroupFight, ClanEvent, ClanBossFight, RaidLobby, Raid}) {
        SCOPED_TRACE(EnumName(activity));
        ASSERT_NO_FATAL_FAILURE(Play(Ann()));
        if (activity == Task || activity == Fight) // once for each way of signing out
            CollectTexts("Ann's own words");
        Begin(activity);
        if (activity == Fight)
            GoTo(Content::HomePage);
        ASSERT_NO_FATAL_FAILURE(SignOut(activity == Task));
        ASSERT_NO_FATAL_FAILURE(EnterGame(bo));
        for (const auto &text : CollectTexts())
            EXPECT_TRUE(expectedTexts.contains(text)) << text;
        StopBots();
        ExpectSynchronized();
        ASSERT_NO_FATAL_FAILURE(SignOut(true));
    }
}
