/*
 * Compares the price and benefits of one house with what the clan has, and sends the purchase
 * request. `Initialize` stores the house, fills the popup and shows it, and events about the clan
 * and the vault repeat the refresh. A click on the purchase button checks every condition again
 * and reports only the first one that fails.
 */
#include "screens/clan/HouseInfoPopup.h"

#include "base/NumberFormat.h"
#include "data/clan/ClanPrice.h"
#include "data/clan/HouseDatabase.h"
#include "data/settings/SettingsDatabase.h"
#include "messages/ClanMessages.h"
#include "screens/clan/HouseTexts.h"
#include "session/NetworkClient.h"
#include "session/Requests.h"
#include "state/clan/ClanVault.h"
#include "state/clan/GuildManager.h"
#include "ui/look/GraphicalAssets.h"
#include "ui/popups/Popups.h"

HouseInfoPopup::HouseInfoPopup()
{
    WhileActive(purchase.OnClick, [this] {
        if (IsOpen())
            OnPurchaseButtonPressed();
    });
    KeepFresh([this] { Refresh(); }, GuildManager::OnGuildDetailsChanged, ClanVault::OnVaultUpdated);
}

void HouseInfoPopup::Initialize(const House &house)
{
    // Only the pointer is kept, so the house must live as long as the popup uses it.
    this->house = &house;
    Refresh();
    Show();
}

void HouseInfoPopup::Hide()
{
    // The base class hides the popup first, so listeners of `OnHide` run after that.
    BaseHardPopup::Hide();
    OnHide();
}

void HouseInfoPopup::Refresh()
{
    const auto *clan = GuildManager::FindOurGuild();
    if (!clan)
        return;
    const ClanPrice price(*house);
    title.SetMarkup(Markup::Localized(house->Name));
    HouseTexts::ShowPicture(picture, *house);
    creditCost.SetMarkup(Markup::Localized("upgrade_credit_cost", {NumberFormat::Grouped(price.Credits)}));
    const bool hasCredits = price.HasEnoughCredits(*clan);
    creditCost.SetColor(hasCredits ? GraphicalAssets::PositiveColourBright : GraphicalAssets::NegativeColour);
    creditCost.SetIcon(hasCredits ? "tick" : "cross");
    costs.Fill(price.Items, [&](CostRow &row, const ItemIdWithCost &cost) {
        const auto &item = ItemDatabase::GetItem(cost.Item);
        row.ShowByName(item, cost.Amount, clan->Vault.HasEnoughOfItem(item, cost.Amount));
    });
    skillHeading.SetVisible(!price.RequiredLevels.empty());
    skills.Fill(price.RequiredLevels, [](SkillRequirementEntry &row, const SkillRequirement &requirement) {
        row.SetupClan(requirement.Skill, requirement.Level);
    });
    ShowBenefits(*clan);
    // Visibility does not depend on the price. The button stays visible if credits, items or
    // levels are missing, and the click then shows an error that tells which of them is the
    // problem.
    purchase.SetVisible(clan->HouseIsPurchasable(house));
}

/// Shows the house's benefits and the difference from the clan's current house.
void HouseInfoPopup::ShowBenefits(const Guild &clan)
{
    // For example, a boost of 15 and a current boost of 10 give the text the values 15 and 5. The
    // increase is negative if the clan's current boost is higher.
    const int increase = house->GlobalSkillingBoost - clan.GetHouseBoost();
    boost.SetMarkup(Markup::Localized("global_skilling_boost_raise", {house->GlobalSkillingBoost, increase}));
    boost.SetVisible(house->GlobalSkillingBoost > 0);

    // For example, a base space of 20 and a house with 30 show 50. If the clan's current space
    // without purchases is 40, the bonus is 10.
    const int space = SettingsDatabase::SharedSettings().BaseClanVaultSpace + house->InventorySpace;
    vaultSpace.SetMarkup(Markup::Localized("vault_space", {space}) +
                         GraphicalAssets::BonusMarkup(space - clan.GetMaxStorageCountWithoutIAP()));
    vaultSpace.SetVisible(house->InventorySpace > 0);
}

void HouseInfoPopup::OnPurchaseButtonPressed()
{
    const auto *clan = GuildManager::FindOurGuild();
    // The clan may have changed since the button was shown, so this is checked again at the click.
    if (!clan || !clan->HouseIsPurchasable(house))
        return;
    const auto showError = [](std::string_view key) { Popups::ShowError(key, {}, {.HidePopupOnTop = true}); };
    const ClanPrice price(*house);
    // Comes before the checks of the price, so a player without the rights sees this error even if
    // items are missing as well.
    if (!GuildManager::PlayerIsAdmin())
        return showError("only_guild_leaders_can_do_this");
    if (!price.FindMissingItems(*clan).empty())
        return showError("missing_items_for_guild_house_purchase");
    if (price.FindMissingLevel(*clan))
        return showError("missing_skills_for_guild_house_purchase");
    if (!price.HasEnoughCredits(*clan))
        return showError("missing_clan_credits_for_guild_house_purchase");
    // Ignores the click while a purchase is pending, because a second request would buy the next house as
    // well.
    if (Requests::ShowLoadingIfUnanswered<PurchaseGuildHouseMessage>())
        return;
    OnPurchaseHouse(); // emitted first, because `Hide` would open the list of houses again
    Hide();
    NetworkClient::SendData(PurchaseGuildHouseMessage());
}
