#pragma once

#include "screens/debug/DebugToolsPopup.h"
#include "tests/SampleItems.h"
#include "tests/stories/menu/MenuStory.h"
#include "ui/popups/ConfirmationPopup.h"

/// Ann has the developer tools open.
class DebugStory : public MenuStory
{
protected:
    enum Tab { LogLines, Items, Skills, Upgrades, Account, Quests };

    DebugToolsPopup &Tools() { return Popup<DebugToolsPopup>(); }
    void OpenTools()
    {
        Click(MenuButton().button);
        Sidebar().debugTools.click(); // on a phone it lies below the menu's first entries
        AdvanceTime(0.5);
        ASSERT_TRUE(Tools().IsOpen());
        AdvanceTime(1.1); // until the skills and upgrades are there
    }
    void OpenTab(Tab tab) { Click(Tools().tabs.tabs[size_t(tab)].button); }
    /// Answers the message that follows.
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
