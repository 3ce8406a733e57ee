/*
 * Toggles a hint above a target when the text is clicked. A press stores its time, closing the
 * hint stores another, and the click compares the two to decide whether to open.
 */
#include "ui/HoverableInformationText.h"

#include "engine/Clock.h"
#include "engine/LocalizationManager.h"
#include "ui/PopupManager.h"
#include "ui/ShortHoverInfoPopup.h"

HoverableInformationText::HoverableInformationText()
{
    subscriptions.push_back(OnPress.Subscribe([this](bool down) {
        if (down)
            pressed = Clock::Now();
    }));
    subscriptions.push_back(OnClick.Subscribe([this] { OnPointerClick(); }));
}

void HoverableInformationText::OnPointerClick()
{
    // Any press closes the hint, also the one that ends in this click. It must not open the hint again.
    const auto began = std::exchange(pressed, {});
    // With a press at 10.0 s that closed the hint at 10.1 s, the click opens nothing. A new press
    // at 12.0 s is later than the closing, so its click opens the hint.
    if (popup)
        popup->Hide();
    else if (!began || !closed || *closed < *began)
        OpenPopup();
}

void HoverableInformationText::OpenPopup()
{
    auto &popups = PopupManager::Instance();
    popups.ClosePopupIfActive(HardPopup::ShortHoverInfoPopup); // another text's
    auto &hint = popups.SetupHardPopup<ShortHoverInfoPopup>();
    const auto place = Target->Place();
    hint.Setup({place.center().x(), place.top()},
               LocalizationManager::GetLocalizedValue(textLocalizationKey));
    if (!hint.IsOpen())
        return;
    popup = &hint;
    hint.CloseOnAnyClick = true;
    // The hint may outlive this text, so the action checks that the text still exists.
    hint.SetUpCloseAction([self = QPointer(this)] {
        if (self)
            self->ClosePopup();
    });
}

void HoverableInformationText::ClosePopup()
{
    popup = nullptr;
    closed = Clock::Now();
}
