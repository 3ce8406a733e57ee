#include "screens/menu/ExpandedActivitiesPopup.h"
#include "tests/stories/combat/FightStory.h"

namespace
{
class ActivitiesStory : public FightStory
{
protected:
    ExpandedActivitiesPopup &Picker() { return Popup<ExpandedActivitiesPopup>(); }
    NavigationTab &CardOf(Content content)
    {
        for (NavigationTab &card : Picker().navigationButtons)
            if (card.ContentType() == content)
                return card;
        throw std::invalid_argument("There is no card for " + EnumName(content));
    }
    void OpenPicker() { Click(NavigationManager::Instance().allActivities); }
};
} // namespace

TEST_F(ActivitiesStory, ThePickerChangesThePage)
{
    Play(Ann());
    OpenPicker();
    EXPECT_EQ(Picker().navigationButtons.Size(), NavigationManager::Instance().tabs.Size());
    EXPECT_TRUE(CardOf(Content::HomePage).IsSelected());
    Click(CardOf(Content::HomePage).button);
    AdvanceTime(0.5);
    EXPECT_FALSE(Picker().IsActive()) << "this page is already open";
    OpenPicker();
    Click(CardOf(Content::Mining).button);
    EXPECT_EQ(NavigationManager::Instance().ActiveContent(), Content::Mining);
    AdvanceTime(0.5);
    EXPECT_FALSE(Picker().IsActive());

    NavigationManager::Instance().ReasonToStay = [] { return "you_logged_out"; };
    OpenPicker();
    Click(CardOf(Content::Combat).button);
    EXPECT_EQ(Message(), Text("you_logged_out"));
    EXPECT_TRUE(Picker().IsOpen() && CardOf(Content::Mining).IsSelected());
    EXPECT_FALSE(CardOf(Content::Combat).IsSelected());
}

TEST_F(ActivitiesStory, ThePickerCanBeUsedByKeyboard)
{
    Play(Ann());
    ASSERT_TRUE(Input().TabTo(NavigationManager::Instance().allActivities));
    Type("\n");
    const auto isOn = [this](const Widget &widget) {
        return Window().activeFocusItem()->property("widget").value<Widget *>() == &widget;
    };
    EXPECT_TRUE(isOn(CardOf(Content::HomePage).button));
    Input().Type(Qt::Key_Right, 2);
    EXPECT_TRUE(isOn(CardOf(Content::Combat).button));
    Input().Type(Qt::Key_Down);
    TakeScreenshot("all-activities-by-keyboard");
    Type("\n");
    EXPECT_EQ(NavigationManager::Instance().ActiveContent(), Content::Woodcutting);
    AdvanceTime(0.5);
    Input().Type(Qt::Key_Backtab);
    EXPECT_TRUE(isOn(TabOf(Content::Woodcutting))) << "the focus moves to the widget before the page";
}

TEST_F(ActivitiesStory, ThePickerReturnsToAFightWithTheKeyboardFocus)
{
    Play(Ann());
    EnterLobby(Turkey);
    Begin();
    Input().Type(Qt::Key_Escape);
    EXPECT_EQ(State(), CombatState::OutOfCombatViewSolo);
    OpenPicker();
    Click(CardOf(Content::Combat).button);
    AdvanceTime(0.5);
    EXPECT_EQ(State(), CombatState::InSoloCombat);
    Input().Type(Qt::Key_Escape);
    EXPECT_EQ(State(), CombatState::OutOfCombatViewSolo);
}

TEST_F(ActivitiesStory, FightsClanAndMarketsAreVisibleWithoutScrolling)
{
    Play(Ann());
    Window();
    for (const auto *device : {"desktop", "phone"}) {
        AdvanceTime(0.5);
        for (const auto content : {Content::Combat, Content::Exterminating, Content::Raids, Content::Guild,
                                   Content::LocalMarket, Content::PlayerMarket})
            EXPECT_GT(TabOf(content).VisibleBounds().height(), TabOf(content).Bounds().height() * 0.9)
                << EnumName(content) << " on a " << device;
        UsePhone();
    }
}
