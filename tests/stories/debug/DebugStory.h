#pragma once

#include "screens/debug/DebugToolsPopup.h"
#include "tests/SampleItems.h"
#include "tests/stories/menu/MenuStory.h"
#include "ui/popups/ConfirmationPopup.h"

/// Opens the developer tools as the player Ann.
class DebugStory : public MenuStory
{
protected:
    enum Tab { LogLines, Items, Skills, Upgrades, Account, Quests };

    DebugToolsPopup &Tools() { return Popup<DebugToolsPopup>(); }
    void OpenTools()
    {
        Click(MenuButton().button);
        // Calls the button directly, because on a phone the menu would have to be scrolled first.
        Sidebar().debugTools.click();
        AdvanceTime(0.5);
        ASSERT_TRUE(Tools().IsOpen());
        AdvanceTime(1.1); // until the tabs for skills and upgrades are filled
    }
    void OpenTab(Tab tab) { Click(Tools().tabs.tabs[size_t(tab)].button); }
    /// Clicks the button and closes the message popup that follows. Returns its text, or an empty string.
    std::string Press(Widget &button)
    {
        button.click();
        AdvanceTime(0.2);
        const auto message = Message();
        if (!message.empty())
            CloseMessage();
        return message;
    }
    std::string PressAndConfirm(Widget &button)
    {
        button.click();
        AdvanceTime(0.2);
        return Press(Popup<ConfirmationPopup>().accept);
    }
};
