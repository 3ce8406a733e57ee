#pragma once

#include "messages/MessageNames.h"
#include "state/SceneSingleton.h"

/// Keeps what the clan has and says of itself in step with the server: credits, skills, house, upgrades, and
/// what applicants are told. What somebody buys, every member's client books by itself.
class ClanStateListener : public SceneSingleton<ClanStateListener>
{
public:
    ClanStateListener();

private:
    static void OnGuildStateReceived(const ReceiveGuildStateMessage &message);
    static void OnHousePurchased();
    static void OnUpgradePurchased(const ClanUpgradePurchasedMessage &message);
    static void OnQuestsRenewed(const RefreshDailyQuestsMessage &message);
    static void SetDeletionIsRunning(bool isRunning);
    void FollowRecruitmentSettings();
};
