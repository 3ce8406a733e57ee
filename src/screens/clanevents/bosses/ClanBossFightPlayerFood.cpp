#include "screens/clanevents/bosses/ClanBossFightPlayerFood.h"

#include "ui/look/ItemLook.h"

void ClanBossFightPlayerFood::DisplayFoodImage(const Item &foodItem)
{
    ItemLook::ShowIcon(food, foodItem);
    food.SetAlpha(1);
    StartNewest(Fade());
}

Routine<> ClanBossFightPlayerFood::Fade()
{
    co_await Clock::Seconds(1);
    food.SetAlpha(0, 0.5);
}
