#pragma once

#include "data/player/Upgrade.h"
#include "ui/text/Markup.h"

struct ShopItem;

/// Names and descriptions of an upgrade's tiers. Tiers are numbered from 0.
namespace UpgradeTexts
{
const Upgrade &GetUpgrade(const ShopItem &listing);
Markup::TrustedText GetName(const Upgrade &upgrade, int tier);
Markup::TrustedText GetDescription(const ShopItem &listing, int tier);
} // namespace UpgradeTexts
