#include "ui/popups/SoftPopupManager.h"

#include "data/settings/SettingsManager.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/TutorialState.h"

namespace
{
constexpr double TimeBetweenMessages = 0.25;
constexpr double TimeForAPopup = 0.2; ///< to be at its full size
SoftPopupManager *softPopups = nullptr;

bool PageIsInSight()
{
    if (!NavigationManager::Exists())
        return true;
    const auto &navigation = NavigationManager::Instance();
    return navigation.navigationPanel.IsVisible() && navigation.Above()->IsActive();
}
} // namespace

SoftPopupManager::SoftPopupManager(Screen *above) : Screen(above), lastShown(Clock::Now())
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

void SoftPopupManager::LeaveFree(const Widget *SoftPopupManager::*side, const Widget *part)
{
    if (!softPopups || softPopups->*side == part)
        return;
    softPopups->*side = part;
    softPopups->StartNewest(softPopups->FollowPopupSoon());
}

void SoftPopupManager::ShowSoftMessagePopup(std::string title, std::string message, SoftMessage options)
{
    if (options.type != TogglableSoftMessagePopupType::None &&
        SettingsManager::IsSoftMessageBlocked(options.type))
        return;
    Start(ShowLater(std::move(title), std::move(message), std::move(options)));
}

void SoftPopupManager::DropNeedless()
{
    for (auto &toast : activeMessages)
        if (!toast.IsNeeded())
            toast.Hide();
}

/// A fight may take the window while they are in sight.
void SoftPopupManager::FollowPage()
{
    page.SetVisible(PageIsInSight());
    if (!NavigationManager::Exists())
        return;
    auto &navigation = NavigationManager::Instance();
    connect(&navigation.navigationPanel, &Widget::stateChanged, this, &SoftPopupManager::FollowPage,
            Qt::UniqueConnection);
    connect(navigation.Above(), &Screen::activeChanged, this, &SoftPopupManager::FollowPage,
            Qt::UniqueConnection);
}

void SoftPopupManager::FollowPopup()
{
    floor.SetValue(lowest ? lowest->Place().top() : 0);
    free = beside ? beside->Place() : QRectF();
    Q_EMIT freeChanged();
}

/// Those that are in sight already.
Routine<> SoftPopupManager::FollowPopupSoon()
{
    co_await Clock::Seconds(TimeForAPopup);
    FollowPopup();
}

Routine<> SoftPopupManager::ShowLater(std::string title, std::string message, SoftMessage options)
{
    if (options.delaySeconds > 0)
        co_await Clock::Seconds(options.delaySeconds);
    if (Clock::Now() - lastShown < TimeBetweenMessages)
        co_await Clock::Seconds(TimeBetweenMessages);
    if (!TutorialState::IsCompleted() || (options.isNeeded && !options.isNeeded()))
        co_return;
    lastShown = Clock::Now();
    FollowPage();
    FollowPopup();
    for (auto &older : activeMessages)
        older.Rise();
    auto &toast = activeMessages.Add([this](SoftMessagePopup &gone) { activeMessages.Remove(gone); });
    if (options.isNeeded)
        toast.IsNeeded = std::move(options.isNeeded);
    toast.Show(title, message, std::move(options.onClickAction), options.customAnimationTime);
}
