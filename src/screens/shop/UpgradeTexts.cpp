#include "screens/shop/UpgradeTexts.h"

#include "data/player/UpgradeDatabase.h"
#include "data/shop/ShopDatabase.h"

const Upgrade &UpgradeTexts::GetUpgrade(const ShopItem &listing)
{
    return *UpgradeDatabase::Upgrades.At(UpgradeType(listing.EntityId));
}

Markup::TrustedText UpgradeTexts::GetName(const Upgrade &upgrade, int tier)
{
    const auto &names = upgrade.TierNameLocKeys;
    return Markup::Localized(names.empty() ? EnumName(upgrade.Type) : names.at(size_t(tier)));
}

Markup::TrustedText UpgradeTexts::GetDescription(const ShopItem &listing, int tier)
{
    const auto &upgrade = GetUpgrade(listing);
    const auto &keys = upgrade.TierDescriptionLocKeys;
    const bool isOwn = !keys.empty() && !keys.at(size_t(tier)).empty();
    return Markup::Localized(isOwn ? keys[size_t(tier)] : listing.DescriptionLocalizationKey,
                             upgrade.TierUnlocks.empty() ? Markup::Values()
                                                         : Markup::Values{upgrade.GetTierStrength(tier)});
}
