#include "ui/popups/BaseHardPopup.h"

#include "base/Enum.h"
#include "engine/ResponseWait.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/popups/PopupManager.h"

BaseHardPopup::BaseHardPopup(HardPopup identifier) : BaseHardPopup()
{
    this->identifier = identifier;
}

BaseHardPopup::BaseHardPopup() : ViewModel(&PopupManager::Instance())
{
    SetActive(false);
    window.SetScale(0);
    close.Setup(*this, this);
    WhileActive(NavigationManager::OnTabChanged, [this] {
        if (HidePopupOnTabChange)
            HideFromOutsideScript();
    });
}

HardPopup BaseHardPopup::Popup() const
{
    for (const auto *type = metaObject(); !identifier && type; type = type->superClass())
        identifier = EnumFromName<HardPopup>(type->className());
    if (!identifier)
        throw std::logic_error(std::string("No popup has the name ") + metaObject()->className());
    return *identifier;
}

bool BaseHardPopup::IsVisible() const
{
    return state == State::Open && Clock::Now() >= visibleFrom;
}

bool BaseHardPopup::HasJustOpened() const
{
    return openReason != OpenReason::OpenedByInput && state == State::Open && isNew;
}

void BaseHardPopup::Show()
{
    FinishHiding();
    if (!IsVisible())
        Show(std::nullopt);
}

void BaseHardPopup::Show(std::optional<double> animationTime)
{
    FinishHiding();
    const double seconds = DoHideAnimation ? animationTime.value_or(AnimationTime) : 0;
    auto &popups = PopupManager::Instance();
    BeginOpening(seconds);
    state = State::Open;
    window.SetScale(0);
    SetActive(true);
    window.SetScale(1, seconds);
    if (UseBlockingBackground)
        popups.SetupBackground();
    popups.SetupHardPopup(Popup());
    OnOpenPopup(Popup());
}

void BaseHardPopup::Reopen()
{
    const bool replaces = IsOpen();
    if (IsVisible())
        BeginOpening(0);
    Show();
    if (!replaces)
        return;
    // The popup has new content, and its buttons may do something else now. So it ignores clicks for half a
    // second, like a popup that was opened by a response from the server (`OpenedByResponse`).
    if (openReason == OpenReason::OpenedByInput)
        openReason = OpenReason::OpenedByResponse;
    Q_EMIT replaced();
}

void BaseHardPopup::BeginOpening(double seconds)
{
    openReason = FindOpenReason();
    visibleFrom = Clock::Now() + seconds;
    newTimer.Start(MarkAsNewBriefly());
}

/// Marks the popup as new for half a second. Waits in four steps, because a single wait could end after one
/// long frame, such as the first frame of a scene.
Routine<> BaseHardPopup::MarkAsNewBriefly()
{
    isNew = true;
    for (int step = 0; step < 4; ++step)
        co_await Clock::Seconds(0.125);
    isNew = false;
}

BaseHardPopup::OpenReason BaseHardPopup::FindOpenReason() const
{
    if (IsUnrequested)
        return OpenReason::Unexpected;
    if (!PopupManager::Instance().IsUnexpected(*this))
        return OpenReason::OpenedByInput;
    return ResponseWait::IsActive() ? OpenReason::OpenedByResponse : OpenReason::Unexpected;
}

bool BaseHardPopup::IsMissedClick(QPointF position)
{
    if (!HasJustOpened() && state != State::Hiding)
        return false;
    newTimer.Start(MarkAsNewBriefly());
    return window.Bounds().contains(position);
}

void BaseHardPopup::Hide()
{
    if (!CanCloseAtAll || state == State::Hiding || state == State::Closing || state == State::RaisingOnClose)
        return;
    state = State::Hiding;
    Log::Guard([&] { OnBeginHide(); });
    if (state == State::Hiding)
        hideAnimation.Start(CloseAfterAnimation());
}

Routine<> BaseHardPopup::CloseAfterAnimation()
{
    if (DoHideAnimation) {
        window.SetScale(0, AnimationTime);
        co_await Clock::Seconds(AnimationTime);
    }
    Close();
}

void BaseHardPopup::TemporarilyHide()
{
    if (state != State::Open || !DoHideAnimation)
        return;
    state = State::TemporarilyHidden;
    window.SetScale(0, AnimationTime);
}

void BaseHardPopup::Close()
{
    if (!CanCloseAtAll || state == State::Closing || state == State::RaisingOnClose)
        return;
    hideAnimation.StopAll();
    state = State::Closing;
    if (const auto action = std::exchange(onClose, nullptr))
        Log::Guard(action);
    FinishClosing();
}

void BaseHardPopup::FinishClosing()
{
    if (state == State::Closing) {
        state = State::RaisingOnClose;
        Log::Guard([&] { OnClosePopup(Popup()); });
    }
    if (state == State::RaisingOnClose) {
        state = State::Closed;
        DontHideFromOutsideScript = false;
        SetActive(false);
        PopupManager::Instance().Pop(*this);
    }
}

void BaseHardPopup::FinishHiding()
{
    if (state == State::Hiding)
        Close();
    FinishClosing();
}

void BaseHardPopup::HideFromOutsideScript()
{
    if (!DontHideFromOutsideScript)
        Hide();
}
