/*
 * Shows and buys an upgrade for the clan within the purchase popup. Both methods work on
 * `upgrade`, which `SetupClanUpgradeItem` has set, and both look up the guild anew and do nothing
 * if there is none. `BuyForClan` compares the price with what the clan has, then sends the server
 * only the type of the upgrade.
 */
#include "base/NumberFormat.h"
#include "data/clan/ClanPrice.h"
#include "data/items/ItemDatabase.h"
#include "data/player/Upgrade.h"
#include "data/skilling/SkillManager.h"
#include "engine/LocalizationManager.h"
#include "messages/ItemMessages.h"
#include "screens/shop/ShopPurchaseConfirmationPopup.h"
#include "session/NetworkClient.h"
#include "state/clan/GuildManager.h"

/// The part of `ShopPurchaseConfirmationPopup` that buys upgrades for the clan.
namespace
{
Markup::TrustedText CreditsAsText(int credits)
{
    return Markup::Localized("upgrade_credit_cost", {NumberFormat::Grouped(credits)});
}

// Puts each item on its own line, for example `20x Ironoak plank<br>`. An empty list gives an
// empty text.
std::string ListAsText(const std::vector<ItemIdWithCost> &items)
{
    std::string text;
    for (const auto &[itemId, amount] : items)
        text += std::to_string(amount) + "x " + ItemDatabase::GetItem(itemId).GetLocalizedName(true) + "<br>";
    return text;
}
} // namespace

void ShopPurchaseConfirmationPopup::ShowClanUpgrade()
{
    const auto *guild = GuildManager::FindOurGuild();
    if (!guild)
        return;
    title.SetMarkup(Markup::Localized(EnumName(upgrade->Type)));
    // Clears the palette that an item shown earlier in this popup may have left on the picture.
    picture.SetIconPalette({});
    picture.SetIcon(upgrade->GetSpritePath());
    const auto &descriptions = upgrade->TierDescriptionLocKeys;
    // `front` must not be called on an empty list, so an upgrade without descriptions gets an
    // empty text. Otherwise the first description is filled with the strength of tier 0.
    description.SetMarkup(descriptions.empty()
                              ? Markup::TrustedText("")
                              : Markup::Localized(descriptions.front(), {upgrade->GetTierStrength(0)}));
    // A maximum of 1 also hides the amount field, as there is nothing to choose.
    SetMaxAmount(1);
    ShowCosts(CreditsAsText(upgrade->ClanCreditCost), upgrade->ItemCosts);
    owned.SetMarkup(Markup::Localized("clan_has") + LocalizationManager::Colon() +
                    CreditsAsText(guild->ClanCredits));
}

void ShopPurchaseConfirmationPopup::BuyForClan()
{
    const auto *guild = GuildManager::FindOurGuild();
    if (!guild)
        return;
    const ClanPrice price(*upgrade);
    // The checks stop at the first failure, so the player sees one reason at a time: first the
    // role, then items, credits and level.
    if (!GuildManager::PlayerIsAdmin())
        return ReplaceWithError("only_guild_leaders_can_do_this");
    if (const auto missing = price.FindMissingItems(*guild); !missing.empty())
        return ReplaceWithError("missing_clan_items_for_upgrade", {Markup::TrustedText(ListAsText(missing))});
    if (!price.HasEnoughCredits(*guild))
        return ReplaceWithError("not_enough_clan_credits");
    if (const auto missing = price.FindMissingLevel(*guild))
        return ReplaceWithError("clan_level_too_low_for_upgrade",
                                {SkillManager::GetLocalizedName(missing->Skill)});
    NetworkClient::SendAndWait(PurchaseClanUpgradeMessage{.Upgrade = upgrade->Type});
    // Closes the popup here, because the handler of `OnPurchased` compares listings and a clan
    // upgrade has none.
    Hide();
}
