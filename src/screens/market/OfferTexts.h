#pragma once

#include <string>

class Widget;
struct MarketOfferNetwork;

/// What the market's screens say of an offer in the same way.
namespace OfferTexts
{
/// A purchase or a sale, in its colour.
void ShowSide(Widget &widget, bool isBuyOffer);
/// Picture and name; nothing for an item that this game does not know.
void ShowItem(Widget &widget, int itemId);
/// How much has changed hands, as a share and in numbers.
void ShowProgress(Widget &widget, const MarketOfferNetwork &offer);
} // namespace OfferTexts
