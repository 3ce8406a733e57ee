#pragma once

#include "data/player/Upgrade.h"
#include "ui/text/Markup.h"

struct ShopItem;

/// Names and descriptions of an upgrade's tiers. Tiers are numbered from 0.
namespace UpgradeTexts
{
const Upgrade &GetUpgrade(const ShopItem &listing);
Markup::Own GetName(const Upgrade &upgrade, int tier);
Markup::Own GetDescription(const ShopItem &listing, int tier);
} // namespace UpgradeTexts
