#pragma once

#include "ui/Screen.h"
#include "ui/widgets/TextField.h"

/// An input field for a whole number, with buttons that change it by one.
class DebugNumber : public Screen
{
    SCREEN(DebugNumber)
    WIDGET(decrease)
    CONTROL(TextField, field)
    WIDGET(increase)

public:
    explicit DebugNumber(Screen *parent);

    void Set(int number);
    /// Returns the last valid number.
    int Value() const { return value; }

private:
    int value = 0;
};
