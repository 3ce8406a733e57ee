#pragma once

#include "messages/MessageNames.h"
#include "state/SceneSingleton.h"

/// Keeps what the clan has and says of itself in step with the server: credits, skills, vault, house,
/// upgrades, and what applicants are told. What somebody buys or moves, every member's client books by
/// itself.
class ClanStateListener : public SceneSingleton<ClanStateListener>
{
public:
    /// What lies in the vault has changed, or has become known.
    static inline Event<> OnVaultUpdated;

    ClanStateListener();

private:
    static void OnGuildStateReceived(const ReceiveGuildStateMessage &message);
    static void OnItemSentToVault(const SendItemToGuildMessage &message);
    static void OnItemWithdrawn(const WithdrawItemFromGuildMessage &message);
    static void OnHousePurchased();
    static void OnUpgradePurchased(const ClanUpgradePurchasedMessage &message);
    static void OnQuestsRenewed(const RefreshDailyQuestsMessage &message);
    void FollowRecruitmentSettings();
};
