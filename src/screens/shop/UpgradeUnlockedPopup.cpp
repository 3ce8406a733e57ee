#include "screens/shop/UpgradeUnlockedPopup.h"

#include "data/items/ItemDatabase.h"
#include "data/player/Upgrade.h"
#include "data/skilling/SkillManager.h"
#include "ui/look/ItemAppearance.h"
#include "ui/text/Markup.h"

void UpgradeUnlockedPopup::SetupUpgradePurchase(const Upgrade &upgrade)
{
    const int tiers = PlayerFacts::Local().GetOwnedTierCount(upgrade.Type);
    const auto name = Markup::Localized(EnumName(upgrade.Type));
    icon.SetIconPalette({});
    icon.SetIcon(upgrade.GetSpritePath());
    Notify(tiers >= upgrade.Tiers ? Markup::Localized("unlocked_upgrade", {name})
                                  : Markup::Localized("unlocked_upgrade_tier", {tiers, name}));
}

void UpgradeUnlockedPopup::SetupMasteryCapePurchase(const Item &cape)
{
    ItemAppearance::ShowIcon(icon, cape);
    if (cape.MasteryCapeType == MasteryCapeType::Completionist)
        Notify(Markup::Localized("completionist_cape_purchased_description", {cape}));
    else if (cape.SkillBoost)
        Notify(Markup::Localized("mastery_cape_purchased_description",
                                 {cape, SkillManager::GetLocalizedName(cape.SkillBoost->Skill)}));
    else
        Notify(Markup::Localized("cape_purchased", {cape}));
}

void UpgradeUnlockedPopup::Notify(std::string text)
{
    description.SetMarkup(IsOpen() ? description.Text() + "<br><br>" + text : text);
    Show();
}
