#pragma once

#include "ui/Widget.h"

/// A line that the player types into. `SetText` is silent; `Change` also tells the followers.
class TextField : public Widget
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its screen")
    Q_PROPERTY(int limit READ Limit NOTIFY limitChanged)
    Q_PROPERTY(bool masked READ IsMasked NOTIFY maskedChanged)
    Q_PROPERTY(bool focused READ IsFocused NOTIFY focusedChanged)

public:
    Event<const std::string &> OnEdit; ///< the text changed
    Event<> OnSubmit;                  ///< Enter was pressed in the field
    Event<bool> OnFocus;               ///< the caret came (true) or left

    void Change(std::string_view text);
    /// Silently replaces what was typed, and selects it: the next key then replaces it in turn.
    void Correct(std::string_view text);
    /// The most characters that may be typed; 0 for no limit.
    void SetLimit(int characters);
    /// Shows dots in place of the characters, as for passwords.
    void SetMasked(bool masked);
    void SetFocused(bool focused);

    /// For names and addresses: phones add a blank after a word.
    std::string TrimmedText() const;
    int Limit() const { return limit; }
    bool IsMasked() const { return masked; }
    bool IsFocused() const { return focused; }

    Q_INVOKABLE void edit(const QString &text);
    Q_INVOKABLE void submit() { Touch(OnSubmit); }
    Q_INVOKABLE void focus(bool inside) { SetFocused(inside); }

Q_SIGNALS:
    void limitChanged();
    void maskedChanged();
    void focusedChanged();
    void corrected();

private:
    int limit = 0;
    bool masked = false;
    bool focused = false;
};
