#pragma once

#include "engine/DeploymentInfo.h"
#include "ui/Widget.h"

/// A button that opens one of the game's web pages in the browser.
class ButtonOpenLink : public Widget
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its view model")

public:
    /// The page to open, such as `&DeploymentInfo::PatchNotesUrl`.
    std::string DeploymentInfo::*Url = nullptr;
    /// Text key of a confirmation dialog to show first. If empty, the page opens immediately.
    std::string ConfirmationKey;

    ButtonOpenLink();

private:
    void OpenPage() const;

    Subscription clicks;
};
