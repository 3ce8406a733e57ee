#pragma once

#include "ui/Screen.h"

/// The ways to players' shops: to the player's own, and to somebody else's.
class ShopButtons : public Screen
{
    SCREEN(ShopButtons)
    WIDGET(ownShop)
    WIDGET(visitShop)
    WIDGET(listItem) ///< not for those who play in earnest: there nothing new comes into the shops

public:
    explicit ShopButtons(Screen *parent);

private:
    void AskWhomToVisit();
    void Visit(const std::string &playerName);
    static Routine<> OpenListingForm();
};
