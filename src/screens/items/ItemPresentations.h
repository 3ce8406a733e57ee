#pragma once

#include "base/Subscriptions.h"

/// Shows popups for enchanted, refined and found items as soon as the server has confirmed them.
class ItemPresentations
{
public:
    ItemPresentations();

private:
    Subscriptions subscriptions;
};
