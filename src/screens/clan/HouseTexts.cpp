/*
 * Shows a house's picture and experience boost in widgets that the caller owns.
 */
#include "screens/clan/HouseTexts.h"

#include "data/clan/HouseDatabase.h"
#include "ui/Widget.h"
#include "ui/text/Markup.h"

void HouseTexts::ShowPicture(Widget &picture, const House &house)
{
    // The icon's path contains the house's name, so a house named `Cottage` needs the icon
    // `Houses/Cottage`.
    picture.SetIcon("Houses/" + house.Name);
}

void HouseTexts::ShowBoost(Widget &text, const House &house)
{
    text.SetMarkup(Markup::Localized("exp_boost_shortened", {house.GlobalSkillingBoost}));
    text.SetVisible(house.GlobalSkillingBoost > 0);
}
