#include "screens/player/LevelUpPopup.h"

#include "data/skilling/SkillManager.h"
#include "ui/text/Markup.h"

namespace
{
constexpr double SlideSeconds = 0.25;
constexpr double ShownSeconds = 5;
} // namespace

LevelUpPopup::LevelUpPopup()
{
    UseBlockingBackground = false;
    TakesInput = false; // Opens without the player's action, so Escape must still reach the popup below.
    WhileActive(panel.OnClick, [this] { Hide(); });
}

void LevelUpPopup::Setup(Skill skill, int previousLevel, int newLevel)
{
    if (IsOpen())
        return;
    text.SetMarkup(Markup::Localized("level_up_message",
                                     {previousLevel, newLevel, SkillManager::GetLocalizedName(skill)}));
    icon.SetIcon(SkillManager::GetIconName(skill));
    panel.SetValue(0);
    Show();
    Start(SlideInAndOut());
}

Routine<> LevelUpPopup::SlideInAndOut()
{
    co_await Clock::EndOfFrame();
    panel.SetValue(1, SlideSeconds);
    co_await Clock::Seconds(ShownSeconds);
    panel.SetValue(0, SlideSeconds);
    co_await Clock::Seconds(SlideSeconds);
    Close();
}
