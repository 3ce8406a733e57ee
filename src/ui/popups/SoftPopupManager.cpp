#include "ui/popups/SoftPopupManager.h"

#include "data/settings/SettingsManager.h"
#include "ui/navigation/TutorialState.h"

namespace
{
constexpr double TimeBetweenMessages = 0.25;
/// The maximum number of toasts, which is more than fit into any window. Other players can cause thousands of
/// toasts, and each new one changes the layout of all others.
constexpr size_t MaxMessages = 20;
SoftPopupManager *softPopups = nullptr;
} // namespace

SoftPopupManager::SoftPopupManager(ViewModel *parent) : ViewModel(parent), lastShown(Clock::Now())
{
    softPopups = this;
}

SoftPopupManager::~SoftPopupManager()
{
    if (softPopups == this)
        softPopups = nullptr;
}

SoftPopupManager *SoftPopupManager::Instance()
{
    return softPopups;
}

void SoftPopupManager::ShowSoftMessagePopup(std::string title, std::string message, ToastOptions options)
{
    if (options.type != TogglableSoftMessagePopupType::None &&
        SettingsManager::IsSoftMessageBlocked(options.type))
        return;
    Start(ShowLater(std::move(title), std::move(message), std::move(options)));
}

bool SoftPopupManager::IsSubjectVisible(const std::string &subject)
{
    for (const auto &toast : activeMessages)
        if (!subject.empty() && toast.Subject == subject)
            return true;
    return false;
}

Routine<> SoftPopupManager::ShowLater(std::string title, std::string message, ToastOptions options)
{
    if (options.delaySeconds > 0)
        co_await Clock::Seconds(options.delaySeconds);
    const auto requestNumber = ++requestCount;
    if (Clock::Now() - lastShown < TimeBetweenMessages)
        co_await Clock::Seconds(TimeBetweenMessages);
    // Does not show the toast if so many newer ones are waiting that it would be removed immediately.
    const bool isOutdated = requestCount - requestNumber >= MaxMessages;
    if (isOutdated || !TutorialState::IsCompleted() || IsSubjectVisible(options.subject))
        co_return;
    lastShown = Clock::Now();
    if (activeMessages.Size() >= MaxMessages) // removes the oldest one, unless the player holds it down
        activeMessages.Remove(activeMessages[0].IsHeld() ? 1 : 0);
    auto &toast =
        activeMessages.Add([this](SoftMessagePopup &closedToast) { activeMessages.Remove(closedToast); });
    toast.Subject = std::move(options.subject);
    toast.Show(title, message, std::move(options.onClickAction), options.customAnimationTime);
}
