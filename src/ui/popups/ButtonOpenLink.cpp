#include "ui/popups/ButtonOpenLink.h"

#include "engine/WebLink.h"
#include "ui/popups/Popups.h"

ButtonOpenLink::ButtonOpenLink()
{
    clicks = OnClick.Subscribe([this] { OpenPage(); });
}

void ButtonOpenLink::OpenPage() const
{
    const auto address = WebLink::AddressOf(Url);
    if (address.empty())
        Log::Warning("Button '" + Text() + "' clicked but it does not have an URL set!");
    else if (ConfirmationKey.empty())
        WebLink::Open(address);
    else
        Popups::Ask(ConfirmationKey, [address] { WebLink::Open(address); });
}
