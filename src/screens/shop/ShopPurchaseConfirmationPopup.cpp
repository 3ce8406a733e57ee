/*
 * Confirms a purchase of an item, of upgrade tiers or of a clan upgrade. Two pointers select the
 * case: an item has only `listing`, a clan upgrade only `upgrade`, and a shop upgrade has both.
 * `Open` sets them before `Refresh` fills in the texts, which is repeated when the amount,
 * inventory, guild details or tutorial change. Confirming checks the conditions again before
 * buying. After a shop purchase the popup stays open until `OnPurchased` reports the same listing,
 * whereas a clan upgrade closes it at once.
 */
#include "screens/shop/ShopPurchaseConfirmationPopup.h"

#include <algorithm>
#include <array>

#include "base/NumberFormat.h"
#include "base/NumericExtensions.h"
#include "engine/LocalizationManager.h"
#include "screens/shop/UpgradeTexts.h"
#include "state/clan/GuildManager.h"
#include "state/player/PlayerData.h"
#include "state/player/UpgradeManager.h"
#include "state/shop/ShopPurchases.h"
#include "ui/look/ItemAppearance.h"
#include "ui/navigation/TutorialState.h"
#include "ui/popups/Popups.h"

namespace
{
// Item ids. Having any one of them, in possession or equipped, counts as owning a toolbelt.
constexpr std::array Toolbelts = {560, 570, 571, 572};

// With 1000 gold and a cost of 300, the division gives 3 and the result is 2. With 250 gold it
// would be -1 and is raised to 1, so the popup still offers one item and `BuyItem` reports the
// missing gold.
std::int64_t MaxAmount(const ShopItem &listing)
{
    // Gold sets no limit for a free listing, and the division below needs a cost above zero.
    if (listing.Cost <= 0)
        return ShopPurchase::MaxAmount;
    // One less than the player can afford, but at least 1.
    return std::clamp<std::int64_t>(PlayerData::Instance().Inventory.Gold() / listing.Cost - 1, 1,
                                    ShopPurchase::MaxAmount);
}

/// Returns how many tiers the player can buy at once. The last tier has to be bought separately.
int MaxTiers(const Upgrade &upgrade)
{
    // With 10 tiers and 3 of them owned, the next index is 3 and 10 - 1 - 3 = 6 tiers come before
    // the last. If only the last tier is left this is 0, but `tiers` starts at 1, so that tier can
    // be bought on its own.
    const int tiersBeforeLast = upgrade.Tiers - 1 - UpgradeManager::Instance().GetNextTier(upgrade.Type);
    int tiers = 1;
    // Adds one tier at a time until the gold no longer covers the total. The limit is checked
    // first, so no price is requested for tiers beyond it. Only gold counts here; `BuyUpgrade`
    // asks `CanPurchaseBulk` before it buys.
    while (upgrade.CanPurchaseInBulk && tiers < tiersBeforeLast &&
           ShopPurchase::OfUpgrade(upgrade, tiers + 1)->HasGold())
        ++tiers;
    return tiers;
}

bool OwnsAToolbelt()
{
    const auto &player = PlayerFacts::Local();
    return std::ranges::any_of(Toolbelts, [&](int itemId) {
        return player.GetItemAmount(itemId) > 0 || player.ItemIsEquipped(itemId, true);
    });
}

// Without gold the text is empty, so `ShowCosts` starts with the first item and puts no comma
// before it.
std::string InGold(std::int64_t amount)
{
    if (amount <= 0)
        return "";
    return Markup::Localized("gold_amount", {NumericExtensions::ToKMB(amount)});
}
} // namespace

ShopPurchaseConfirmationPopup::ShopPurchaseConfirmationPopup()
{
    // Submitting the amount field does the same as the confirm button.
    for (auto *buy : {&confirm.OnClick, &amount.field.OnSubmit})
        WhileActive(*buy, [this] {
            // A click or submit that arrives while the popup is not open must not start a
            // purchase.
            if (IsOpen())
                OnConfirmButtonPressed();
        });
    WhileActive(cancel.OnClick, [this] { Hide(); });
    WhileActive(amount.OnChange, [this] { Refresh(); });
    WhileActive(ShopPurchases::OnPurchased, [this](const ShopItem &bought, auto &) {
        // Compares addresses, so only the very listing shown here closes the popup. For a clan
        // upgrade `listing` is null and never matches.
        if (&bought == listing)
            Hide();
    });
    // Only a clan upgrade depends on the guild, so purchases from the shop stay open.
    WhileActive(GuildManager::OnGuildJoinedOrLeft, [this] {
        if (!listing)
            Hide();
    });
    KeepFresh(
        [this] {
            // `Refresh` needs the pointers that `Open` sets, so an event must not trigger it
            // before then.
            if (IsOpen())
                Refresh();
        },
        PlayerInventory::OnInventoryUpdated, GuildManager::OnGuildDetailsChanged,
        TutorialState::OnStageChanged);
}

void ShopPurchaseConfirmationPopup::Setup(const ShopItem &listing)
{
    const bool isUpgrade = listing.RewardType == RewardType::Upgrade;
    Open(&listing, isUpgrade ? &UpgradeTexts::GetUpgrade(listing) : nullptr);
    if (isUpgrade)
        return;
    // Has to follow `Open`, which deactivates the item info. Upgrades return above and leave it
    // that way.
    info.Setup(ItemDatabase::GetItem(listing.EntityId));
    info.value.SetVisible(false); // The item's value could be mistaken for its price.
}

void ShopPurchaseConfirmationPopup::SetupClanUpgradeItem(const Upgrade &upgrade)
{
    Open(nullptr, &upgrade);
}

void ShopPurchaseConfirmationPopup::Open(const ShopItem *listing, const Upgrade *upgrade)
{
    // Both pointers are set before the amount, because a change of the amount calls `Refresh`,
    // which reads them.
    this->listing = listing;
    this->upgrade = upgrade;
    info.SetActive(false);
    // Starts with a limit of 1, so that an amount from an earlier purchase does not carry over.
    // `Refresh` then sets the limit for this one.
    amount.Setup({}, {.Max = 1});
    Refresh();
    Show();
}

void ShopPurchaseConfirmationPopup::Refresh()
{
    // During the tutorial the popup cannot be closed, because the player has to make this purchase.
    const bool mayLeave = TutorialState::IsCompleted();
    cancel.SetInteractable(mayLeave);
    close.SetInteractable(mayLeave);
    CanCloseWithEsc = CloseFromBackgroundClick = mayLeave;

    // Without a listing there is always an upgrade. The order of the conditions matters, because
    // `upgrade` is null for an item.
    clanItemCostInfo.SetVisible(!listing && !upgrade->ItemCosts.empty());
    if (!listing)
        return ShowClanUpgrade();
    owned.SetMarkup(
        Markup::Localized("you_have_gold", {NumberFormat::Grouped(PlayerData::Instance().Inventory.Gold())}));
    upgrade ? ShowUpgrade() : ShowItem();
}

void ShopPurchaseConfirmationPopup::ShowItem()
{
    const auto &item = ItemDatabase::GetItem(listing->EntityId);
    title.SetMarkup(item.GetLocalizedName(true));
    ItemAppearance::ShowIcon(picture, item);
    description.SetMarkup(Markup::Localized(listing->DescriptionLocalizationKey));
    SetMaxAmount(MaxAmount(*listing));
    // Shows the price of a single item, so the text does not depend on the chosen amount. A free
    // item has no such line.
    costs.SetMarkup(Markup::Localized("cost_of_each", {NumericExtensions::ToKMB(listing->Cost)}));
    costs.SetVisible(listing->Cost > 0);
}

void ShopPurchaseConfirmationPopup::ShowUpgrade()
{
    const int next = UpgradeManager::Instance().GetNextTier(upgrade->Type);
    if (next >= upgrade->Tiers)
        return; // Already bought. The server's response will close the popup.
    // Comes before the amount is read, because a lower limit may reduce it, and the texts and the
    // price below have to match what can be bought.
    SetMaxAmount(MaxTiers(*upgrade));
    const int tiers = int(amount.Amount());
    picture.SetIconPalette({});
    picture.SetIcon(upgrade->GetSpritePathOfTier(next));
    // Tier indices start at 0, but the player sees numbers from 1. With `next` = 2 and 3 tiers,
    // indices 2 to 4 are bought, the title ends at tier 5, and the description is that of index 4,
    // the highest tier bought.
    title.SetMarkup(upgrade->Tiers > 1
                        ? Markup::Localized("shop_item_confirmation_text_tiers",
                                            {UpgradeTexts::GetName(*upgrade, next), next + tiers})
                        : Markup::Localized(EnumName(upgrade->Type)));
    description.SetMarkup(UpgradeTexts::GetDescription(*listing, next + tiers - 1));
    const auto purchase = ShopPurchase::OfUpgrade(*upgrade, tiers);
    ShowCosts(InGold(purchase->Gold), purchase->ItemCosts);
}

void ShopPurchaseConfirmationPopup::SetMaxAmount(std::int64_t maxAmount)
{
    amount.SetLimits({.Max = maxAmount});
    amount.SetVisible(maxAmount > 1);
}

/// Shows the price, for example `Takes: 2.5K gold, 20 × Ironoak plank`.
void ShopPurchaseConfirmationPopup::ShowCosts(std::string price, const std::vector<ItemIdWithCost> &items)
{
    // Puts a comma only after existing text, so a price made up of items alone starts without one.
    for (const auto &[itemId, needed] : items)
        price += (price.empty() ? "" : ", ") + NumberFormat::Grouped(needed) + " × " +
                 ItemDatabase::GetItem(itemId).GetLocalizedName(true);
    costs.SetMarkup(Markup::Localized("costs") + LocalizationManager::Colon() + price);
    costs.SetVisible(!price.empty());
}

void ShopPurchaseConfirmationPopup::OnConfirmButtonPressed()
{
    // A clan upgrade ignores the amount. If `CalculatePurchase` returns nothing for an item,
    // pressing the button has no effect.
    const int wanted = int(amount.Amount());
    if (!listing)
        BuyForClan();
    else if (upgrade)
        BuyUpgrade(wanted);
    else if (const auto purchase = ShopPurchases::CalculatePurchase(*listing, wanted))
        BuyItem(*purchase);
}

void ShopPurchaseConfirmationPopup::BuyItem(const ShopPurchase &purchase) const
{
    const auto &inventory = PlayerData::Instance().Inventory;
    // Space is checked before gold, so a player who lacks both is told about the space first.
    if (!purchase.HasRoom(inventory.Slots()))
        return ReplaceWithError("inventory_is_full", {*purchase.Item});
    // The message contains the missing amount: with a price of 900 and 250 gold it is 650.
    if (!purchase.HasGold())
        return ReplaceWithError("cant_afford_item", {purchase.Gold - inventory.Gold()});
    // Does not hide the popup, which waits for `OnPurchased`.
    ShopPurchases::Instance().Buy(*listing, purchase.Amount);
}

void ShopPurchaseConfirmationPopup::BuyUpgrade(int tiers) const
{
    if (!UpgradeManager::Instance().CanPurchaseBulk(upgrade->Type, tiers))
        return Popups::ShowError("cant_afford_upgrade");
    // The player may answer the question below after this method has returned. The lambda
    // therefore refers to the listing itself instead of this popup's pointer, which may have
    // changed by then, and keeps its own copy of the number of tiers.
    const auto buy = [&listing = *listing, tiers] { ShopPurchases::Instance().Buy(listing, tiers); };
    if (upgrade->Type == UpgradeType::upgrade_toolbelt && !OwnsAToolbelt())
        Popups::Ask("toolbelt_not_owned_on_upgrade_purchase", buy, {.actionKey = "buy"});
    else
        buy();
}

void ShopPurchaseConfirmationPopup::ReplaceWithError(std::string_view key, const Markup::Values &values)
{
    // The option also hides this popup, so the error takes its place instead of appearing above
    // it.
    Popups::ShowError(key, values, {.HidePopupOnTop = true});
}
