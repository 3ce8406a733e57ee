#pragma once

#include "ui/ViewModel.h"

/// A button with a player's name. Clicking it fills in the name, so that it need not be typed.
class PlayerNameEntry : public ViewModel
{
    VIEW_MODEL(PlayerNameEntry)
    WIDGET(button)

public:
    explicit PlayerNameEntry(ViewModel *parent) : ViewModel(parent) {}

    void Setup(const std::string &name, std::function<void(const std::string &)> onChosen)
    {
        button.SetText(name);
        press = button.OnClick.Subscribe([name, onChosen = std::move(onChosen)] { onChosen(name); });
    }

private:
    Subscription press;
};
