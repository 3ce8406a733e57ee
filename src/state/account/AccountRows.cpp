/*
 * Ties the server's boost messages to `AdsManager`, which holds the resulting state; the rows
 * themselves add only logging, analytics and an event.
 */
#include "state/account/AccountRows.h"

#include "base/Log.h"
#include "engine/AnalyticsManager.h"
#include "messages/AccountMessages.h"
#include "messages/MessageType.h"
#include "session/MessageRows.h"
#include "session/NetworkEvents.h"
#include "state/account/AdsManager.h"

void RegisterAccountRows()
{
    MessageRows::Add<AdBoostReceivedMessage>([](const auto &message) {
        Log::Info("Ad boost received");
        // Updates the state before the event below is raised, so that its listeners read the new
        // boost.
        AdsManager::Instance().OnAdWatched(message);
        AnalyticsManager::CreateAnalyticsEvent("ad_watched", "rewarded_ad"); // no text key
        NetworkEvents::OnAdBoostReceived();
    });
    MessageRows::AddAnswer<PauseAdBoostToggleMessage>(
        [](const auto &) { AdsManager::Instance().TogglePausedState(); });
    MessageRows::Add(MessageType::AdBoostEndedMessage,
                     [](const Json &) { AdsManager::Instance().ForceEndAdBoost(); });
}
