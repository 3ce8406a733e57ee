/*
 * Shows an upgrade for sale to the player's clan and starts its purchase. `Setup` remembers the
 * upgrade, then combines its price with the clan's vault, the clan's unlocked upgrades and the
 * player's game mode to fill the row. A click goes to `OnButtonPress`, which relies on the
 * remembered upgrade, so `Setup` has to come first.
 */
#include "screens/clan/ClanUpgradeEntry.h"

#include "base/NumberFormat.h"
#include "data/clan/ClanPrice.h"
#include "data/player/Upgrade.h"
#include "screens/shop/ShopPurchaseConfirmationPopup.h"
#include "state/clan/GuildManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

ClanUpgradeEntry::ClanUpgradeEntry(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(button.OnClick, [this] { OnButtonPress(); });
}

void ClanUpgradeEntry::Setup(const Upgrade &upgrade)
{
    // Only the address is kept, so the upgrade has to outlive this row.
    this->upgrade = &upgrade;
    const auto *clan = GuildManager::FindOurGuild();
    if (!clan)
        return;
    const ClanPrice price(upgrade);
    nameText.SetMarkup(Markup::Localized(EnumName(upgrade.Type)));
    icon.SetIcon(upgrade.GetSpritePath());
    const auto &descriptions = upgrade.TierDescriptionLocKeys;
    description.SetVisible(!descriptions.empty());
    // Only the first tier is described, with the strength of tier 0.
    if (!descriptions.empty())
        description.SetMarkup(Markup::Localized(descriptions.front(), {upgrade.GetTierStrength(0)}));
    skills.Fill(price.RequiredLevels, [](SkillRequirementEntry &row, const SkillRequirement &requirement) {
        row.SetupClan(requirement.Skill, requirement.Level);
    });
    items.Fill(price.Items, [&](CostRow &row, const ItemIdWithCost &cost) {
        const auto &item = ItemDatabase::GetItem(cost.Item);
        row.ShowByPicture(item, cost.Amount, clan->Vault.HasEnoughOfItem(item, cost.Amount));
    });

    const bool isPurchased = clan->UpgradeIsUnlocked(upgrade.Type);
    const bool isAvailable = upgrade.IsFor(PlayerData::Instance().GameMode);
    // Exactly one of these three is visible. A purchased upgrade shows `purchased` even if the
    // game mode would not allow buying it.
    purchased.SetVisible(isPurchased);
    notForIronmen.SetVisible(!isPurchased && !isAvailable);
    button.SetVisible(!isPurchased && isAvailable);
    button.SetMarkup(Markup::Localized("upgrade_credit_cost", {NumberFormat::Grouped(price.Credits)}));
}

void ClanUpgradeEntry::OnButtonPress() const
{
    const auto *clan = GuildManager::FindOurGuild();
    if (clan && !clan->UpgradeIsAvailable(upgrade->Type))
        Popups::ShowError("cooldown_purchases_required_for_easy_events");
    else
        Popups::Prepare<ShopPurchaseConfirmationPopup>().SetupClanUpgradeItem(*upgrade);
}
