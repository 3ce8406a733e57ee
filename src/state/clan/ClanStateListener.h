#pragma once

#include "messages/MessageNames.h"
#include "state/SceneSingleton.h"

/// Keeps the clan's credits, skills, house, upgrades and recruitment settings in sync with the server. When a
/// member buys something for the clan, the server sends only what was bought. Each client then calculates the
/// new values.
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
    void SubscribeToRecruitmentSettings();
};
