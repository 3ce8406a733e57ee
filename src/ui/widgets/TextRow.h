#pragma once

#include "ui/Screen.h"

/// A row of a list that only shows a text.
class TextRow : public Screen
{
    SCREEN(TextRow)
    WIDGET(text)

public:
    explicit TextRow(Screen *parent) : Screen(parent) {}

    /// Shows plain text, so that text written by players is safe.
    void Setup(std::string_view line) { text.SetText(line); }
};
