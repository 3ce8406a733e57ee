#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "ui/Widget.h"

struct BasicButtonFunctionality {
    std::string text;
    std::function<void()> onClickAction;
};

/// A button whose text and action are set together. After `ResetListeners`, it can be set up again.
class GenericButton : public Widget
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its view model")

public:
    /// Raised after the action that was passed to `Setup`.
    Event<> OnClick;

    void Setup(const BasicButtonFunctionality &button)
    {
        SetVisible(true);
        SetText(button.text);
        actions.push_back(Widget::OnClick.Subscribe([this, action = button.onClickAction] {
            if (action)
                action();
            OnClick();
        }));
    }

    /// Removes the actions and all subscribers of `OnClick`. Currently unused.
    void ResetListeners()
    {
        actions.clear();
        std::destroy_at(&OnClick);
        std::construct_at(&OnClick);
    }

private:
    std::vector<Subscription> actions;
};
