#pragma once

#include "ui/ViewModel.h"

/// A row of a list that only shows a text.
class TextRow : public ViewModel
{
    VIEW_MODEL(TextRow)
    WIDGET(text)

public:
    explicit TextRow(ViewModel *parent) : ViewModel(parent) {}

    /// Shows plain text, so that text written by players is safe.
    void Setup(std::string_view line) { text.SetText(line); }
};
