#include "ui/popups/CloseButton.h"

#include "base/Enum.h"
#include "ui/popups/BaseHardPopup.h"

namespace
{
BaseHardPopup *PopupAround(ViewModel *viewModel)
{
    for (; viewModel; viewModel = viewModel->ParentViewModel()) {
        if (auto *popup = qobject_cast<BaseHardPopup *>(viewModel)) {
            Log::Warning("CloseButton: UI to close is not set! Using parent popup instead: " +
                         EnumName(popup->Popup()));
            return popup;
        }
    }
    return nullptr;
}
} // namespace

CloseButton::CloseButton()
{
    clicks = OnClick.Subscribe([this] { OnButtonPressed(); });
}

void CloseButton::Setup(ViewModel &owner, ViewModel *uiToClose)
{
    this->uiToClose = uiToClose ? uiToClose : PopupAround(&owner);
}

void CloseButton::OnButtonPressed()
{
    if (!uiToClose)
        return Log::Error("CloseButton: UI to close is not set!");
    if (!uiToClose->IsActive())
        return;
    if (auto *popup = qobject_cast<BaseHardPopup *>(uiToClose))
        popup->Dismiss();
    else
        uiToClose->SetActive(false);
}
