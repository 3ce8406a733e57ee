#include "screens/clan/VaultItemInteractionPopup.h"

#include "base/MapValues.h"
#include "base/NumberFormat.h"
#include "state/clan/ClanVault.h"
#include "state/clan/GuildManager.h"
#include "state/player/PlayerData.h"
#include "ui/look/ItemAppearance.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

using ItemDatabase::GOLD_ITEM_ID;

namespace
{
constexpr AmountPicker::Rules AmountRules{AmountPicker::SliderScale::Fraction,
                                          AmountPicker::InvalidInput::SetsOneOrMax};

/// Returns the amount in the clan vault. Gold is limited to the maximum of an `int`, because the request has
/// that type.
std::int64_t CountStored(const Item &item)
{
    const auto *guild = GuildManager::FindOurGuild();
    if (!guild)
        return 0;
    if (item.ItemId == GOLD_ITEM_ID)
        return std::clamp<std::int64_t>(guild->Vault.Gold, 0, std::numeric_limits<int>::max());
    return ValueOr(guild->Vault.Items, item.ItemId);
}

/// Returns the maximum amount that the player can withdraw. For all items, this amount and the player's gold
/// together cannot exceed `MaxAtOnce`.
std::int64_t CountWithdrawable(std::int64_t storedAmount)
{
    const auto remainingGold = AmountPicker::MaxAtOnce - PlayerData::Instance().Inventory.Gold();
    return std::clamp<std::int64_t>(remainingGold, 0, storedAmount);
}
} // namespace

VaultItemInteractionPopup::VaultItemInteractionPopup()
{
    WhileActive(withdraw.OnClick, [this] {
        if (IsOpen())
            OnWithdrawButtonPressed();
    });
    WhileActive(ClanVault::OnVaultUpdated, [this] { OnVaultUpdated(); });
}

void VaultItemInteractionPopup::Open(const Item &item)
{
    const auto *guild = GuildManager::FindOurGuild();
    const auto storedAmount = CountStored(item);
    if (!guild || storedAmount <= 0)
        return;
    if (guild->PlayerHasVaultAccess(PlayerData::Instance().Username))
        Popups::Prepare<VaultItemInteractionPopup>().Setup(item, storedAmount);
    else
        Popups::ShowError("no_vault_access");
}

void VaultItemInteractionPopup::Setup(const Item &item, std::int64_t storedAmount)
{
    this->item = &item;
    ItemAppearance::ShowName(nameText, item);
    ItemAppearance::ShowInSlot(picture, &item);
    info.Setup(true, picture, &item, this);
    amount.Setup(AmountRules, {});
    OnVaultUpdated();
    amount.SetVisible(storedAmount > 1);
    Show();
}

/// Updates the limits of the amount, because another member may withdraw items at the same time.
void VaultItemInteractionPopup::OnVaultUpdated()
{
    const auto count = CountStored(*item);
    if (count <= 0)
        return Hide();
    amount.SetLimits({.Max = count, .SuggestedMax = CountWithdrawable(count)});
    storedAmount.SetMarkup(Markup::Localized("in_the_vault", {NumberFormat::Grouped(count)}));
}

void VaultItemInteractionPopup::OnWithdrawButtonPressed()
{
    const auto requested = amount.Amount();
    const auto maxAmount = CountWithdrawable(CountStored(*item));
    if (item->ItemId == GOLD_ITEM_ID && requested > maxAmount) {
        Log::Info("Can't withdraw more than " + std::to_string(maxAmount) +
                  ". That would put us over the limit.");
        return Popups::ShowError("max_item_amount_reached_from_withdraw");
    }
    Hide();
    ClanVault::TryWithdrawItem(*item, int(requested));
}
