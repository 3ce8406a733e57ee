#include "screens/clanevents/bosses/ClanBossModifierTierEntry.h"

#include "base/NumberFormat.h"
#include "engine/LocalizationManager.h"
#include "messages/ClanEventMessages.h"
#include "session/NetworkClient.h"
#include "session/NetworkEvents.h"
#include "session/Requests.h"
#include "state/clan/GuildManager.h"
#include "ui/popups/Popups.h"

namespace
{
/// Detects whether another member buys the same modifier while the confirmation dialog is open. The player's
/// request would then buy the next tier at a higher price, so it is not sent.
struct ConcurrentPurchase {
    bool HasHappened = false;

    explicit ConcurrentPurchase(const ClanBossPurchaseModifierMessage &ownRequest)
        : purchases(
              NetworkEvents::OnClanBossPurchaseModifierPurchased.Subscribe([this, ownRequest](auto &bought) {
                  HasHappened |= bought.BossType == ownRequest.BossType &&
                                 bought.ModifierType == ownRequest.ModifierType;
              }))
    {
    }

private:
    Subscription purchases;
};
} // namespace

ClanBossModifierTierEntry::ClanBossModifierTierEntry(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(purchase.OnClick, [this] { OnPurchaseButtonPressed(); });
}

void ClanBossModifierTierEntry::Setup(const ClanBossInfo &bossInfo, ClanBossModifierType modifierType,
                                      const ClanBossModifierEntry &tierInfo, int currentTier)
{
    using LocalizationManager::GetLocalizedValue, NumberFormat::Grouped;
    this->bossInfo = &bossInfo;
    this->modifierType = modifierType;
    creditCost = tierInfo.CreditCost;
    tier.SetText(GetLocalizedValue("tier") + " " + std::to_string(tierInfo.Tier));
    value.SetText(GetLocalizedValue("value") + LocalizationManager::Colon() +
                  Grouped(tierInfo.ModifierAmount));
    cost.SetText(GetLocalizedValue("cost", Grouped(creditCost)));
    purchased.SetVisible(currentTier >= tierInfo.Tier);
    purchase.SetVisible(currentTier < tierInfo.Tier);
    purchase.SetInteractable(tierInfo.Tier == currentTier + 1);
}

/// Requests the purchase after a confirmation. The clan's credits change when the server has responded.
void ClanBossModifierTierEntry::OnPurchaseButtonPressed() const
{
    // Ignores clicks while a purchase is pending, because a second request would buy the next tier.
    if (Requests::ShowLoadingIfUnanswered<ClanBossPurchaseModifierMessage>())
        return;
    if (GuildManager::GetOurGuild().ClanCredits < creditCost)
        return Popups::ShowError("not_enough_clan_credits");
    if (!GuildManager::PlayerIsAdmin())
        return Popups::ShowError("only_guild_leaders_can_do_this");
    const ClanBossPurchaseModifierMessage request{.BossType = bossInfo->BossType,
                                                  .ModifierType = modifierType};
    Popups::Ask("clan_boss_modifier_purchase_confirmation",
                {Markup::Localized(bossInfo->BossNameLocalizationKey)},
                [request, concurrentPurchase = std::make_shared<ConcurrentPurchase>(request)] {
                    if (!concurrentPurchase->HasHappened)
                        NetworkClient::SendAndWait(request);
                },
                {.actionKey = "buy"});
}
