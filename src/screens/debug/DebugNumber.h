#pragma once

#include "ui/ViewModel.h"
#include "ui/widgets/TextField.h"

/// An input field for a whole number, with buttons that change it by one.
class DebugNumber : public ViewModel
{
    VIEW_MODEL(DebugNumber)
    WIDGET(decrease)
    CONTROL(TextField, field)
    WIDGET(increase)

public:
    explicit DebugNumber(ViewModel *parent);

    void Set(int number);
    /// Returns the last valid number.
    int Value() const { return value; }

private:
    int value = 0;
};
