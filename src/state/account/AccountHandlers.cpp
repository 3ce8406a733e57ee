/*
 * Connects the server's account messages to the boost's state and to popups. The handlers do not
 * calculate the boost themselves: they leave that to `AdsManager`, and only the failed resume is
 * turned into a popup here.
 */
#include "state/RegisterMessageHandlers.h"

#include "base/Log.h"
#include "engine/AnalyticsManager.h"
#include "engine/LocalizationManager.h"
#include "messages/AccountMessages.h"
#include "messages/MessageType.h"
#include "session/MessageHandlers.h"
#include "session/NetworkEvents.h"
#include "state/account/AdsManager.h"
#include "ui/popups/Popups.h"

namespace
{
void HandleResumeFailed(const DailyExperienceResumeFailedMessage &message)
{
    constexpr float MaxMinutes = 1e9; // Larger values from the server would not fit into a `TimeSpan`.
    // 1.5 minutes become 90 seconds in the cast below. The clamp has to come first, because
    // converting a floating-point value to an integer type that cannot hold it is undefined.
    const std::chrono::duration<double, std::ratio<60>> left(
        std::clamp(message.RemainingTimeMinutes, -MaxMinutes, MaxMinutes));
    const auto time =
        LocalizationManager::GetLocalizedTimerWithTwoValues(std::chrono::duration_cast<TimeSpan>(left));
    Popups::ShowError("experience_resume_on_cooldown", {time});
}
} // namespace

void RegisterAccountHandlers()
{
    MessageHandlers::Add<AdBoostReceivedMessage>([](const auto &message) {
        Log::Info("Ad boost received");
        // Comes before `OnAdBoostReceived`, so that its listeners find the new claims and time.
        AdsManager::Instance().OnAdWatched(message);
        AnalyticsManager::CreateAnalyticsEvent(AnalyticsEvent::ad_watched, "rewarded_ad"); // no text key
        NetworkEvents::OnAdBoostReceived();
    });
    MessageHandlers::AddResponseHandler<PauseAdBoostToggleMessage>(
        [](const auto &) { AdsManager::Instance().TogglePausedState(); });
    MessageHandlers::Add(MessageType::AdBoostEndedMessage,
                         [](const Json &) { AdsManager::Instance().ForceEndAdBoost(); });
    MessageHandlers::AddResponseHandler<DailyExperienceResumeFailedMessage>(HandleResumeFailed);
}
