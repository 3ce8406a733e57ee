#include "ui/popups/SoftMessagePopup.h"

namespace
{
constexpr double BasePopupDuration = 3;
} // namespace

SoftMessagePopup::SoftMessagePopup(ViewModel *parent, std::function<void(SoftMessagePopup &)> remove)
    : ViewModel(parent), remove(std::move(remove))
{
    WhileActive(window.OnPress, [this](bool down) {
        if (!down)
            OnReleased();
    });
}

void SoftMessagePopup::Show(std::string_view title, std::string_view message,
                            std::function<void()> onClickAction, std::optional<double> customPopupDuration)
{
    this->title.SetMarkup(title);
    this->message.SetMarkup(message);
    this->onClickAction = std::move(onClickAction);
    window.SetValue(1, AnimationTime);
    Start(HideLater(customPopupDuration.value_or(BasePopupDuration) + AnimationTime));
}

void SoftMessagePopup::OnReleased()
{
    if (isClosing)
        return;
    Hide();
    if (onClickAction)
        onClickAction();
}

void SoftMessagePopup::Hide()
{
    if (!std::exchange(isClosing, true))
        Start(SlideOut());
}

Routine<> SoftMessagePopup::HideLater(double seconds)
{
    co_await Clock::Seconds(seconds);
    if (!IsHeld()) // otherwise it hides when the player releases it
        Hide();
}

Routine<> SoftMessagePopup::SlideOut()
{
    window.SetValue(0, AnimationTime);
    co_await Clock::Seconds(AnimationTime);
    const auto destroy = remove; // copied, because the call destroys the toast
    destroy(*this);
}
