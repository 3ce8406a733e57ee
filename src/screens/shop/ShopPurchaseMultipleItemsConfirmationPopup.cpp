#include "screens/shop/ShopPurchaseMultipleItemsConfirmationPopup.h"

#include <algorithm>

#include "base/NumericExtensions.h"
#include "data/shop/MasteryCapes.h"
#include "data/skilling/SkillManager.h"
#include "state/player/PlayerData.h"
#include "state/shop/ShopPurchases.h"
#include "ui/look/ItemAppearance.h"
#include "ui/popups/Popups.h"

using ItemDatabase::GetItem;

ShopPurchaseMultipleItemsConfirmationPopup::ShopPurchaseMultipleItemsConfirmationPopup()
{
    WhileActive(previous.OnClick, [this] { Browse(-1); });
    WhileActive(next.OnClick, [this] { Browse(1); });
    WhileActive(buy.OnClick, [this] {
        if (IsOpen())
            OnBuyButtonClicked();
    });
    WhileActive(ShopPurchases::OnPurchased, [this](const ShopItem &bought, auto &) {
        if (&bought == listing)
            Hide();
    });
    KeepFresh(
        [this] {
            if (IsOpen())
                Refresh();
        },
        PlayerInventory::OnInventoryUpdated, PlayerEquipment::OnEquipItem, PlayerEquipment::OnUnequipItem);
}

void ShopPurchaseMultipleItemsConfirmationPopup::Setup(const ShopItem &listing)
{
    this->listing = &listing;
    selected = 0;
    if (!MasteryCapes::IsCompletionist(listing))
        Browse(MasteryCapes::GetOwnedTier(listing) + 1);
    Refresh();
    Show();
}

void ShopPurchaseMultipleItemsConfirmationPopup::Browse(int step)
{
    selected = std::clamp(selected + step, 0, int(listing->MultipleItemEntries.size()) - 1);
    Refresh();
}

void ShopPurchaseMultipleItemsConfirmationPopup::Refresh()
{
    const bool isAlone = MasteryCapes::IsCompletionist(*listing);
    for (auto *browsing : {&tierNumber, &previous, &next})
        browsing->SetVisible(!isAlone);
    isAlone ? ShowCompletionistCape() : ShowTier();
}

void ShopPurchaseMultipleItemsConfirmationPopup::ShowTier()
{
    const auto &tiers = listing->MultipleItemEntries;
    const auto &tier = tiers[size_t(selected)];
    ShowCape(GetItem(tier.ItemId), tier.Cost);
    tierNumber.SetText(std::to_string(selected + 1) + " / " + std::to_string(tiers.size()));
    previous.SetInteractable(selected > 0);
    next.SetInteractable(selected + 1 < std::ssize(tiers));
    buy.SetInteractable(selected == MasteryCapes::GetOwnedTier(*listing) + 1);

    std::string needed;
    if (const auto &levels = tier.SkillRequirements; !levels.empty())
        needed = Markup::Localized("item_level_requirement",
                                   {SkillManager::GetLocalizedName(levels[0].Skill), levels[0].Level});
    if (selected > 0)
        needed += (needed.empty() ? "" : "<br>") + Markup::Localized("previous_tier_cape");
    requirement.SetMarkup(needed);
}

void ShopPurchaseMultipleItemsConfirmationPopup::ShowCompletionistCape()
{
    const auto &cape = GetItem(listing->EntityId);
    ShowCape(cape, listing->Cost);
    buy.SetInteractable(true);
    const auto &levels = MasteryCapes::FindCorrespondingTier(cape)->SkillRequirements;
    requirement.SetMarkup(levels.empty() ? Markup::TrustedText("")
                                         : Markup::Localized("completion_cape_requirement_description",
                                                             {cape.Name.back() - '0', levels[0].Level}));
}

void ShopPurchaseMultipleItemsConfirmationPopup::ShowCape(const Item &cape, int cost)
{
    title.SetMarkup(cape.GetLocalizedName(true));
    ItemAppearance::ShowIcon(picture, cape);
    description.SetMarkup(cape.GetLocalizedDescription());
    buy.SetMarkup(Markup::Localized("buy_text_confirmation", {NumericExtensions::ToKMB(cost)}));
}

void ShopPurchaseMultipleItemsConfirmationPopup::OnBuyButtonClicked() const
{
    const auto purchase = ShopPurchases::CalculatePurchase(*listing, 1);
    if (!purchase)
        return;
    if (const auto error = FindError(*purchase); !error.empty())
        Popups::ShowError(error);
    else
        ShopPurchases::Instance().Buy(*listing, 1);
}

/// Returns why the player cannot buy the selected cape, as a localization key, or an empty text.
std::string_view ShopPurchaseMultipleItemsConfirmationPopup::FindError(const ShopPurchase &purchase) const
{
    const bool lacksGold = !purchase.HasGold();
    if (lacksGold && !MasteryCapes::IsCompletionist(*listing))
        return "not_enough_gold";
    if (!purchase.HasRoom(PlayerData::Instance().Inventory.Slots()))
        return "inventory_is_full2";
    if (!purchase.HasLevels())
        return "missing_level_requirements";
    return lacksGold ? "not_enough_gold" : "";
}
