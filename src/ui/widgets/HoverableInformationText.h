#pragma once

#include <vector>

#include "base/Subscriptions.h"
#include "engine/FrameFlag.h"
#include "ui/Widget.h"

class ShortHoverInfoPopup;

/// A widget with a tooltip. A click shows the tooltip, and the next click anywhere hides it.
class HoverableInformationText : public Widget
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its view model")

public:
    /// The widget that the tooltip points at.
    Widget *Target = this;

    HoverableInformationText();

    /// `tooltip` returns the tooltip's text. It is called each time the tooltip opens, so that the text is in
    /// the current language.
    void SetTooltip(std::function<std::string()> tooltip) { tooltipText = std::move(tooltip); }

private:
    void OnPointerClick();
    void OpenPopup();
    void ClosePopup();

    std::function<std::string()> tooltipText = [] { return std::string(); };
    ShortHoverInfoPopup *popup = nullptr;
    FrameFlag justClosed;
    bool pressClosedTooltip = false;
    Subscriptions subscriptions;
};
