/*
 * Exercises the sidebar menu and the row of header buttons through clicks, taps and keys. A test
 * signs Ann in, opens the menu with the last button of the header, and then checks the popup, the
 * next message or the active scene. The layout tests add buttons of their own before the menu's
 * button, and compare their bounds and the order of their clicks.
 */
#include "tests/stories/menu/MenuStory.h"

#include "tests/SampleItems.h"

namespace
{
class HeaderStory : public MenuStory
{
protected:
    /// Inserts a button before the menu's button. Its clicks are recorded in `pressed`.
    HeaderButton &AddButton(std::string icon)
    {
        // MenuButton() finds the menu's button as the last entry, so a new button must never be
        // appended after it. With four entries, the new one gets index 3 and the menu's button
        // moves to index 4. The callback copies `icon`, because the parameter no longer exists
        // when the button is clicked.
        return HeaderButtons().Insert<HeaderButton>(HeaderButtons().Size() - 1, icon, "menu",
                                                    [icon, this] { pressed.push_back(icon); });
    }
    QRectF BoundsOf(const HeaderButton &button)
    {
        Window().grabWindow(); // updates the layout
        return button.button.Bounds();
    }

    std::vector<std::string> pressed;
};
} // namespace

TEST_F(MenuStory, LogsOutToTheLobby)
{
    Play(ann);
    Click(MenuButton().button);
    Click(Sidebar().logOut);
    EXPECT_EQ(NextMessage(), Text("you_logged_out"));
    EXPECT_EQ(Scenes::ActiveScene(), "MainMenu");
    EXPECT_FALSE(Sidebar().IsActive());
    // The server may still know Ann when the client is already back in the main menu, so this is
    // polled instead of checked once.
    EXPECT_TRUE(WaitUntil([&] { return !server->GameServer.Find(ann); }));
}

TEST_F(MenuStory, CanBeUsedByKeyboard)
{
    Play(ann);
    ASSERT_TRUE(Input().TabTo(MenuButton().button));
    Type("\n");
    ASSERT_TRUE(Sidebar().IsOpen());
    // This is the Escape key, which closes the menu without choosing an entry.
    Type("\x1b");
    ASSERT_FALSE(Sidebar().IsOpen());

    Type("\n"); // the menu's button has the focus again
    AdvanceTime(0.5);
    ASSERT_TRUE(Input().TabTo(Sidebar().logOut));
    Type("\n");
    EXPECT_EQ(NextMessage(), Text("you_logged_out"));
}

TEST_F(MenuStory, ArrowKeysMoveThroughTheEntries)
{
    Play(ann);
    Click(MenuButton().button);
    AdvanceTime(0.5);
    Input().Type(Qt::Key_Up); // to the close button, which is the last one
    Type("\n");
    ASSERT_FALSE(Sidebar().IsOpen());

    AdvanceTime(0.5);
    Click(MenuButton().button);
    AdvanceTime(0.5);
    Input().Type(Qt::Key_Down);  // to the first entry
    // The first press wraps around to the close button, and the second reaches the entry before
    // it, which logs out.
    Input().Type(Qt::Key_Up, 2); // and past it to the last one
    Type("\n");
    EXPECT_EQ(NextMessage(), Text("you_logged_out"));
}

TEST_F(MenuStory, OpensScrolledToTheTop)
{
    Play(ann);
    UsePhone();
    Tap(MenuButton().button);
    AdvanceTime(0.5);
    const auto top = Sidebar().chat.Bounds().top();
    ASSERT_TRUE(Input().TabTo(Sidebar().logOut)); // keyboard focus scrolls there
    // Content that scrolls up gets a smaller top edge. The stored value must come back exactly
    // once the menu has been reopened.
    EXPECT_LT(Sidebar().chat.Bounds().top(), top);
    Type("\x1b");
    Tap(MenuButton().button);
    AdvanceTime(0.5);
    EXPECT_EQ(Sidebar().chat.Bounds().top(), top);
}

TEST_F(MenuStory, DoesNotCoverToasts)
{
    ann.IsVerified = false; // the menu has the most entries for a guest
    Play(ann);
    for (int toast = 0; toast < 3; ++toast)
        Popups::ShowToast("Clan", "Sunniva has put 1,234 bronze bars into the vault, and asks for more coal.",
                          {.customAnimationTime = 60});
    Click(MenuButton().button);
    TakeScreenshot("menu-beside-toasts");
    Click(Sidebar().logOut);
    EXPECT_EQ(NextMessage(), Text("you_logged_out"));
}

TEST_F(HeaderStory, SixButtonsFitAPhonesSidePanel)
{
    ann.AddItem(SampleItems::Gold, 128'400);
    Play(ann);
    for (auto &headerButton : HeaderButtons())
        // Hides the other header buttons to make space for the new ones.
        headerButton.SetActive(&headerButton == &MenuButton());
    const std::vector<std::string> icons = {"character", "potion", "quests", "sparkles", "chat"};
    std::vector<HeaderButton *> buttons;
    for (const auto &icon : icons)
        buttons.push_back(&AddButton(icon));
    // A count of 12 has to appear as "9+", which is checked below.
    buttons[1]->SetBadge(12);
    buttons[2]->SetBadge(2);
    buttons[4]->SetDot(true);
    TakeScreenshot("header-six-buttons");
    EXPECT_TRUE(Sees("9+"));

    UsePhone();
    TakeScreenshot("header-six-buttons-phone");
    // Equal top edges show that the first and the last button still share one row.
    EXPECT_EQ(BoundsOf(*buttons[0]).top(), BoundsOf(MenuButton()).top());
    EXPECT_GE(BoundsOf(*buttons[0]).left(), 1000 - 260 - 2 * 8) << "the buttons must not cover the page";
    // Tapping in the order of `icons` also proves that no button receives the tap meant for its
    // neighbour.
    for (auto *button : buttons)
        Tap(button->button);
    EXPECT_EQ(pressed, icons);
    Tap(MenuButton().button);
    EXPECT_TRUE(Sidebar().IsOpen());
}

TEST_F(HeaderStory, AHiddenButtonTakesNoSpace)
{
    Play(ann);
    auto &quests = AddButton("quests");
    auto &potions = AddButton("potion");
    const auto position = BoundsOf(potions);

    potions.button.SetVisible(false);
    // The hidden button gives up its place entirely, so its left neighbour moves into exactly the
    // same rectangle.
    EXPECT_EQ(BoundsOf(quests), position);

    potions.button.SetVisible(true);
    potions.Pulse();
    AdvanceTime(0.2);
    // The pulse enlarges the button only for a moment: it is wider after 0.2 seconds, and has its
    // old bounds again after 0.7.
    EXPECT_GT(BoundsOf(potions).width(), position.width());
    AdvanceTime(0.5);
    EXPECT_EQ(BoundsOf(potions), position);
    EXPECT_LE(BoundsOf(quests).right(), position.left());
}
