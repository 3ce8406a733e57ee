#include "screens/player/ExperienceTooltip.h"

#include "screens/player/ExperienceHoverPopup.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/OpenPopup.h"

void ExperienceTooltip::Toggle(const Widget &tile, Skill skill, double experience)
{
    if (std::exchange(hasOpenedPopup, false))
        return PopupManager::Instance().ClosePopupIfActive(HardPopup::ExperiencePopup);
    auto &popup = Popups::Prepare<ExperienceHoverPopup>();
    popup.Initialize(tile.Bounds(), skill, experience, true);
    popup.CloseOnAnyClick = true;
    hasOpenedPopup = true;
}
