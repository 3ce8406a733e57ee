#pragma once

#include <vector>

#include "base/Subscriptions.h"
#include "engine/FrameFlag.h"
#include "ui/Widget.h"

class ShortHoverInfoPopup;

/// Something with more to say: a press shows a hint beside it, the next one hides the hint.
class HoverableInformationText : public Widget
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its screen")

public:
    /// What the hint points at.
    Widget *Target = this;

    HoverableInformationText();

    void SetTextLocalizationKey(std::string_view key);
    /// Asked at each press, so that the hint is in the language of that moment.
    void SetHint(std::function<std::string()> hint) { hintText = std::move(hint); }

private:
    void OnPointerClick();
    void OpenPopup();
    void ClosePopup();

    std::function<std::string()> hintText = [] { return std::string(); };
    ShortHoverInfoPopup *popup = nullptr;
    FrameFlag justClosed;
    bool pressClosedIt = false;
    Subscriptions subscriptions;
};
