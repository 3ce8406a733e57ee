#include "screens/shop/ShopPurchaseConfirmationPopup.h"

#include "base/NumberFormat.h"
#include "data/clan/ClanPrice.h"
#include "data/skilling/SkillManager.h"
#include "data/skilling/Upgrade.h"
#include "messages/ItemMessages.h"
#include "session/NetworkClient.h"
#include "state/clan/GuildManager.h"
#include "ui/popups/Popups.h"

using NumberFormat::Grouped;

namespace
{
void Refuse(std::string_view key, const Markup::Values &values = {})
{
    Popups::ShowLocalized(key, values, {.HidePopupOnTop = true});
}

Markup::Own CreditsAsText(int credits)
{
    return Markup::Localized("upgrade_credit_cost", {Grouped(credits)});
}

/// `Takes: 900 clan credits, 30 Ironoak plank`
std::string CostsAsText(const ClanPrice &price)
{
    auto text = Markup::Localized("costs") + ": " + CreditsAsText(price.Credits);
    for (const auto &[itemId, amount] : price.Items)
        text += ", " + Grouped(amount) + ' ' + ItemDatabase::GetItem(itemId).GetLocalizedName(true);
    return text;
}

std::string ListAsText(const std::vector<ItemIdWithCost> &items)
{
    std::string text;
    for (const auto &[itemId, amount] : items)
        text += std::to_string(amount) + "x " + ItemDatabase::GetItem(itemId).GetLocalizedName(true) + "<br>";
    return text;
}
} // namespace

ShopPurchaseConfirmationPopup::ShopPurchaseConfirmationPopup()
    : BaseHardPopup(HardPopup::ShopPurchaseConfirmationPopup)
{
    WhileActive(confirm.OnClick, [this] {
        if (IsOpen())
            OnConfirmButtonPressed();
    });
    WhileActive(cancel.OnClick, [this] { Hide(); });
    WhileActive(GuildManager::OnGuildChanged, [this] { Hide(); });
    KeepFresh([this] { Refresh(); }, GuildManager::OnGuildUpdated);
}

void ShopPurchaseConfirmationPopup::SetupClanUpgradeItem(const Upgrade &upgrade,
                                                         std::function<void()> onPurchasedItem)
{
    this->upgrade = &upgrade;
    this->onPurchasedItem = std::move(onPurchasedItem);
    Refresh();
    Show();
}

void ShopPurchaseConfirmationPopup::Refresh()
{
    const auto *guild = GuildManager::FindOurGuild();
    if (!guild)
        return;
    title.SetMarkup(Markup::Localized(EnumName(upgrade->Type)));
    picture.SetIcon(upgrade->GetSpritePath());
    const auto &descriptions = upgrade->TierDescriptionLocKeys;
    description.SetMarkup(descriptions.empty()
                              ? Markup::Own("")
                              : Markup::Localized(descriptions.front(), {upgrade->GetTierStrength(0)}));
    costs.SetMarkup(CostsAsText(ClanPrice(*upgrade)));
    clanItemCostInfo.SetVisible(!upgrade->ItemCosts.empty());
    owned.SetMarkup(Markup::Localized("clan_has") + ": " + CreditsAsText(guild->ClanCredits));
}

void ShopPurchaseConfirmationPopup::OnConfirmButtonPressed()
{
    const auto *guild = GuildManager::FindOurGuild();
    if (!guild)
        return;
    const ClanPrice price(*upgrade);
    if (!GuildManager::PlayerIsAdmin())
        return Refuse("only_guild_leaders_can_do_this");
    if (const auto missing = price.FindMissingItems(*guild); !missing.empty())
        return Refuse("missing_clan_items_for_upgrade", {Markup::Own(ListAsText(missing))});
    if (!price.HasEnoughCredits(*guild))
        return Refuse("not_enough_clan_credits");
    if (const auto missing = price.FindMissingLevel(*guild))
        return Refuse("clan_level_too_low_for_upgrade", {SkillManager::GetLocalizedName(missing->Skill)});
    NetworkClient::SendData(PurchaseClanUpgradeMessage{.Upgrade = upgrade->Type});
    Hide();
    if (const auto action = std::exchange(onPurchasedItem, nullptr))
        action();
}
