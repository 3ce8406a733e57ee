#pragma once

#include "data/player/Upgrade.h"
#include "ui/text/Markup.h"

struct ShopItem;

/// How the shop speaks of a tier of an upgrade. Tiers count from 0.
namespace UpgradeTexts
{
const Upgrade &GetUpgrade(const ShopItem &listing);
Markup::Own GetName(const Upgrade &upgrade, int tier);
Markup::Own GetDescription(const ShopItem &listing, int tier);
} // namespace UpgradeTexts
