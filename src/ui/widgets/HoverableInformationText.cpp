#include "ui/widgets/HoverableInformationText.h"

#include "engine/LocalizationManager.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/ShortHoverInfoPopup.h"

HoverableInformationText::HoverableInformationText()
{
    subscriptions.push_back(OnPress.Subscribe([this](bool down) {
        if (down)
            pressClosedIt = popup || justClosed;
    }));
    subscriptions.push_back(OnClick.Subscribe([this] { OnPointerClick(); }));
}

void HoverableInformationText::SetTextLocalizationKey(std::string_view key)
{
    SetHint([key = std::string(key)] { return LocalizationManager::GetLocalizedValue(key); });
}

void HoverableInformationText::OnPointerClick()
{
    // Any press closes the hint, also the one that ends in this click. It must not open the hint again.
    const bool closes = std::exchange(pressClosedIt, false);
    if (popup)
        popup->Hide();
    else if (!closes)
        OpenPopup();
}

void HoverableInformationText::OpenPopup()
{
    auto &popups = PopupManager::Instance();
    popups.ClosePopupIfActive(HardPopup::ShortHoverInfoPopup); // another text's
    auto &hint = popups.SetupHardPopup<ShortHoverInfoPopup>();
    const auto place = Target->Place();
    hint.Setup({place.center().x(), place.top()}, hintText());
    if (!hint.IsOpen())
        return;
    popup = &hint;
    hint.SetupCloseOnAnyClick(true);
    hint.SetUpCloseAction([self = QPointer(this)] {
        if (self)
            self->ClosePopup();
    });
}

void HoverableInformationText::ClosePopup()
{
    popup = nullptr;
    justClosed.Set();
}
