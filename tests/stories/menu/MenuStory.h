#pragma once

#include "screens/menu/HeaderButton.h"
#include "screens/menu/SidebarMenuPopup.h"
#include "tests/stories/Story.h"
#include "ui/navigation/GameFrame.h"

/// Fixture for tests that use the header's buttons or the menu.
class MenuStory : public Story
{
protected:
    Rows<ViewModel> &HeaderButtons() { return dynamic_cast<GameFrame &>(game->stage.layers[0]).header; }
    HeaderButton &MenuButton()
    {
        return dynamic_cast<HeaderButton &>(HeaderButtons()[HeaderButtons().Size() - 1]);
    }
    SidebarMenuPopup &Sidebar() { return Popup<SidebarMenuPopup>(); }

    Player &ann = AddPlayer("Ann");
};
