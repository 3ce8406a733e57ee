/*
 * Shows a food icon for one second, then fades it out over half a second and hides itself.
 */
#include "screens/clanevents/bosses/ClanBossFightPlayerFood.h"

#include "ui/look/ItemAppearance.h"

void ClanBossFightPlayerFood::DisplayFoodImage(const Item &foodItem)
{
    SetActive(true);
    ItemAppearance::ShowIcon(food, foodItem);
    // An interrupted fade may have left the icon partly transparent.
    food.SetAlpha(1);
    CancelPreviousAndStart(Fade());
}

Routine<> ClanBossFightPlayerFood::Fade()
{
    constexpr double fade = 0.5;
    co_await Clock::Seconds(1);
    food.SetAlpha(0, fade);
    co_await Clock::Seconds(fade);
    SetActive(false);
}
