#include "ui/popups/SoftPopupManager.h"

#include "data/settings/SettingsManager.h"
#include "ui/navigation/TutorialState.h"

namespace
{
constexpr double TimeBetweenMessages = 0.25;
/// More than find room in any window. Other players can send thousands, and each view is laid out anew for
/// every newer one.
constexpr size_t MostMessages = 20;
SoftPopupManager *softPopups = nullptr;
} // namespace

SoftPopupManager::SoftPopupManager(Screen *parent) : Screen(parent), lastShown(Clock::Now())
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

void SoftPopupManager::ShowSoftMessagePopup(std::string title, std::string message, SoftMessage options)
{
    if (options.type != TogglableSoftMessagePopupType::None &&
        SettingsManager::IsSoftMessageBlocked(options.type))
        return;
    Start(ShowLater(std::move(title), std::move(message), std::move(options)));
}

void SoftPopupManager::RemoveOutdated()
{
    for (auto &toast : activeMessages)
        if (!toast.IsNeeded())
            toast.Hide();
}

bool SoftPopupManager::IsTold(const std::string &subject)
{
    for (const auto &toast : activeMessages)
        if (!subject.empty() && toast.Subject == subject)
            return true;
    return false;
}

Routine<> SoftPopupManager::ShowLater(std::string title, std::string message, SoftMessage options)
{
    if (options.delaySeconds > 0)
        co_await Clock::Seconds(options.delaySeconds);
    const auto number = ++asked;
    if (Clock::Now() - lastShown < TimeBetweenMessages)
        co_await Clock::Seconds(TimeBetweenMessages);
    const bool isOld = asked - number >= MostMessages; // so many have come since
    if (isOld || !TutorialState::IsCompleted() || (options.isNeeded && !options.isNeeded()) ||
        IsTold(options.subject))
        co_return;
    lastShown = Clock::Now();
    if (activeMessages.Size() >= MostMessages) // the oldest goes, unless the player holds it
        activeMessages.Remove(activeMessages[0].IsHeld() ? 1 : 0);
    auto &toast = activeMessages.Add([this](SoftMessagePopup &gone) { activeMessages.Remove(gone); });
    if (options.isNeeded)
        toast.IsNeeded = std::move(options.isNeeded);
    toast.Subject = std::move(options.subject);
    toast.Show(title, message, std::move(options.onClickAction), options.customAnimationTime);
}
