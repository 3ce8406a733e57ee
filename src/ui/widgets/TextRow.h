#pragma once

#include "ui/Screen.h"

/// A line of a list that is only read.
class TextRow : public Screen
{
    SCREEN(TextRow)
    WIDGET(text)

public:
    explicit TextRow(Screen *parent) : Screen(parent) {}

    /// Plain, also for whatever other players wrote.
    void Setup(std::string_view line) { text.SetText(line); }
};
