#pragma once

#include "ui/Screen.h"
#include "ui/widgets/TextField.h"

/// A whole number that is typed, or changed by one with the buttons beside it.
class DebugNumber : public Screen
{
    SCREEN(DebugNumber)
    WIDGET(decrease)
    CONTROL(TextField, field)
    WIDGET(increase)

public:
    explicit DebugNumber(Screen *parent);

    void Set(int number);
    /// What is typed and is no number leaves it as it was.
    int Value() const { return value; }

private:
    int value = 0;
};
