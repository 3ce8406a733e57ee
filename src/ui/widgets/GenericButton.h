#pragma once

#include <functional>
#include <memory>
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
    /// Raised after the action. The press itself is `Widget::OnClick`.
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

    // Without a caller in the game.
    /// Forgets the actions, and whoever follows `OnClick`.
    void ResetListeners()
    {
        actions.clear();
        std::destroy_at(&OnClick);
        std::construct_at(&OnClick);
    }

private:
    std::vector<Subscription> actions;
};
