#pragma once

#include "base/Subscriptions.h"

/// Presents what has just become of the player's items, as soon as the server has confirmed it.
class ItemPresentations
{
public:
    ItemPresentations();

private:
    Subscriptions subscriptions;
};
