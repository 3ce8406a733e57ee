/*
 * Fills a shop card from its listing and from what the player owns. `Setup` shows the reward in
 * one of three ways and then adds the price, working everything out from current data so that it
 * can run again after any change. A click buys nothing by itself but opens the popup that fits the
 * listing.
 */
#include "screens/shop/ShopEntry.h"

#include "data/shop/MasteryCapes.h"
#include "data/shop/ShopPurchase.h"
#include "screens/shop/ShopPurchaseConfirmationPopup.h"
#include "screens/shop/ShopPurchaseMultipleItemsConfirmationPopup.h"
#include "screens/shop/UpgradeTexts.h"
#include "state/player/PlayerData.h"
#include "ui/look/ItemAppearance.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

using ItemDatabase::GetItem;

// Keeps a reference to the listing, so the shop data has to outlive the card. The texts stay empty
// until `Setup` is called.
ShopEntry::ShopEntry(ViewModel *parent, const ShopItem &listing) : ViewModel(parent), listing(listing)
{
    // `ShowItem` does not touch these parts, so they have to start hidden or they would appear on
    // the cards of plain items.
    for (auto *part : {&tier, &customRequirement, &purchased, &notForIronmen})
        part->SetVisible(false);
    WhileActive(button.OnClick, [this] { OnButtonPress(); });
}

int ShopEntry::EntityId() const
{
    return listing.EntityId;
}

void ShopEntry::Setup()
{
    if (listing.RewardType == RewardType::Upgrade)
        ShowUpgrade();
    else if (listing.RewardType == RewardType::MasteryCape)
        ShowCape();
    else
        ShowItem(GetItem(listing.EntityId), Markup::Localized(listing.DescriptionLocalizationKey));
    // `ShopPurchase` has no price for a completionist cape that the player already owns.
    ShowPrice(ShopPurchase::Of(listing, 1).value_or(ShopPurchase{.Gold = listing.Cost}));
}

void ShopEntry::ShowItem(const Item &item, std::string_view text)
{
    button.SetMarkup(item.GetLocalizedName(true));
    ItemAppearance::ShowIcon(icon, item);
    description.SetMarkup(text);
}

/// Shows the upgrade's next tier, or the last one if the player owns all tiers.
void ShopEntry::ShowUpgrade()
{
    const auto &upgrade = UpgradeTexts::GetUpgrade(listing);
    const int owned = PlayerFacts::Local().GetOwnedTierCount(upgrade.Type);
    // The number of owned tiers is also the index of the next one. With 1 of 3 tiers owned, index
    // 1 is shown and labelled as tier 2. With all 3 owned, the limit of 2 keeps the index on the
    // last tier.
    const int shown = std::min(owned, upgrade.Tiers - 1);
    button.SetMarkup(UpgradeTexts::GetName(upgrade, shown));
    icon.SetIcon(upgrade.GetSpritePathOfTier(shown));
    description.SetMarkup(UpgradeTexts::GetDescription(listing, shown));
    tier.SetMarkup(Markup::Localized("current_tier", {shown + 1}));
    tier.SetVisible(upgrade.Tiers > 1);
    customRequirement.SetMarkup(Markup::Localized(upgrade.CustomRequirementLocKey));
    customRequirement.SetVisible(!upgrade.CustomRequirementLocKey.empty());
    const bool isPurchased = owned >= upgrade.Tiers;
    // Has to be set before `ShowPurchased`, which reads its visibility. An upgrade that is fully
    // bought shows only the mark for that.
    notForIronmen.SetVisible(!isPurchased && !upgrade.IsFor(PlayerData::Instance().GameMode));
    ShowPurchased(isPurchased);
}

void ShopEntry::ShowCape()
{
    const auto &tiers = listing.MultipleItemEntries;
    const bool isAlone = MasteryCapes::IsCompletionist(listing);
    // With two tiers `last` is 1. If the player owns tier 0, `next` is 1 and the second cape is
    // shown. If the player owns tier 1, `next` is 2, so the card stays on the last cape and is
    // marked as purchased. A completionist cape has no tiers to go through and uses the listing's
    // own item.
    const int next = isAlone ? 0 : MasteryCapes::GetOwnedTier(listing) + 1;
    const int last = int(tiers.size()) - 1;
    const auto &cape = GetItem(isAlone ? listing.EntityId : tiers[size_t(std::min(next, last))].ItemId);
    ShowItem(cape, cape.GetMasteryCapeDescriptionLocalization());
    // A completionist cape is not marked even if the player owns it. Its card stays clickable, and
    // `OnButtonPress` answers with a message.
    ShowPurchased(!isAlone && next > last);
}

void ShopEntry::ShowPurchased(bool isPurchased)
{
    purchased.SetVisible(isPurchased);
    // Uses the visible mark as the state, so the card is disabled exactly when one of the two
    // marks explains why. For items and capes `notForIronmen` stays hidden from the constructor
    // on.
    button.SetInteractable(!isPurchased && !notForIronmen.IsVisible());
}

void ShopEntry::ShowPrice(const ShopPurchase &purchase)
{
    // Works on a copy, because gold is added to the list as if it were an item. It comes first,
    // and a price without gold gets no row for it.
    std::vector<ItemIdWithCost> price = purchase.ItemCosts;
    if (purchase.Gold > 0)
        price.insert(price.begin(), ItemIdWithCost{ItemDatabase::GOLD_ITEM_ID, int(purchase.Gold)});
    costs.Fill(price, [](ShopEntryItemCostEntry &row, const ItemIdWithCost &cost) {
        row.Setup(GetItem(cost.Item), cost.Amount);
    });
    // Shows the required levels only for upgrades. For capes, the purchase popup shows them.
    const bool isUpgrade = listing.RewardType == RewardType::Upgrade;
    levels.Fill(isUpgrade ? purchase.RequiredLevels : std::vector<SkillRequirement>(),
                [](SkillRequirementEntry &row, const SkillRequirement &requirement) {
                    row.SetupPlayer(requirement.Skill, requirement.Level);
                });
}

void ShopEntry::OnButtonPress() const
{
    // Capes have a popup of their own. An owned completionist cape has no purchase left to offer,
    // so the player gets a message instead.
    if (listing.RewardType != RewardType::MasteryCape)
        Popups::Open<ShopPurchaseConfirmationPopup>(listing);
    else if (MasteryCapes::IsCompletionist(listing) && MasteryCapes::IsOwned(GetItem(listing.EntityId)))
        Popups::ShowError("you_already_own_this_item");
    else
        Popups::Open<ShopPurchaseMultipleItemsConfirmationPopup>(listing);
}
