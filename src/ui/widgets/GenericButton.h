#pragma once

#include <functional>
#include <vector>

#include "ui/Widget.h"

struct BasicButtonFunctionality {
    std::string text;
    std::function<void()> onClickAction;
};

/// A labelled button that is set up with its text and its action together, and may be used again for
/// others after `ResetListeners`.
class GenericButton : public Widget
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its screen")

public:
    void Setup(const BasicButtonFunctionality &button)
    {
        SetVisible(true);
        SetText(button.text);
        actions.push_back(OnClick.Subscribe(button.onClickAction));
    }
    void ResetListeners() { actions.clear(); }

private:
    std::vector<Subscription> actions;
};
