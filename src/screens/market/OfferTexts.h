#pragma once

#include <string>

class Widget;
struct MarketOfferNetwork;

/// Describes market offers. Used by the front page and by the popups of the market.
namespace OfferTexts
{
/// Shows whether the offer buys or sells, in the colour of that type.
void ShowOfferType(Widget &widget, bool isBuyOffer);
/// Shows picture and name. Clears the widget if the item is not in the game data.
void ShowItem(Widget &widget, int itemId);
/// Shows how much of the offer has been traded, as a bar and as numbers.
void ShowProgress(Widget &widget, const MarketOfferNetwork &offer);
} // namespace OfferTexts
