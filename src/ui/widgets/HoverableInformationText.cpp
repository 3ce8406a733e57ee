#include "ui/widgets/HoverableInformationText.h"

#include "ui/popups/HardPopup.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/ShortHoverInfoPopup.h"

HoverableInformationText::HoverableInformationText()
{
    subscriptions.Subscribe(OnPress, [this](bool down) {
        if (down)
            pressClosedTooltip = popup || justClosed;
    });
    subscriptions.Subscribe(OnClick, [this] { OnPointerClick(); });
}

void HoverableInformationText::OnPointerClick()
{
    // An open tooltip closes as soon as the mouse button is pressed. The click that follows on release must
    // not open it again.
    const bool hasJustClosed = std::exchange(pressClosedTooltip, false);
    if (popup)
        popup->Hide();
    else if (!hasJustClosed)
        OpenPopup();
}

void HoverableInformationText::OpenPopup()
{
    // Closes the tooltip of another widget.
    PopupManager::Instance().ClosePopupIfActive(HardPopup::ShortHoverInfoPopup);
    const auto bounds = Target->Bounds();
    auto &tooltip =
        Popups::Open<ShortHoverInfoPopup>(QPointF(bounds.center().x(), bounds.top()), tooltipText());
    if (!tooltip.IsOpen())
        return;
    popup = &tooltip;
    tooltip.SetupCloseOnAnyClick(true);
    tooltip.SetUpCloseAction([self = QPointer(this)] {
        if (self)
            self->ClosePopup();
    });
}

void HoverableInformationText::ClosePopup()
{
    popup = nullptr;
    justClosed.Set();
}
