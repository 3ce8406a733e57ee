#pragma once

#include "engine/DeploymentInfo.h"
#include "ui/Widget.h"

/// A button that opens one of the game's pages in the browser.
class ButtonOpenLink : public Widget
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its screen")

public:
    /// `&DeploymentInfo::PatchNotesUrl`
    std::string DeploymentInfo::*Url = nullptr;
    /// The key of a question to ask first. Empty: the page opens at once.
    std::string ConfirmationKey;

    ButtonOpenLink();

private:
    void OpenConnection() const;

    Subscription clicks;
};
