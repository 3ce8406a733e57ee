#pragma once

#include "ui/Screen.h"

/// A button with a player's name. Clicking it fills in the name, so that it need not be typed.
class PlayerNameEntry : public Screen
{
    SCREEN(PlayerNameEntry)
    WIDGET(button)

public:
    explicit PlayerNameEntry(Screen *parent) : Screen(parent) {}

    void Setup(const std::string &name, std::function<void(const std::string &)> onChosen)
    {
        button.SetText(name);
        press = button.OnClick.Subscribe([name, onChosen = std::move(onChosen)] { onChosen(name); });
    }

private:
    Subscription press;
};
