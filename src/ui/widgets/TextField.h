#pragma once

#include "ui/Widget.h"

/// A text field with one line. `SetText` raises no event, `Change` raises `OnEdit`.
class TextField : public Widget
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its view model")
    Q_PROPERTY(int limit READ Limit NOTIFY limitChanged)
    Q_PROPERTY(bool masked READ IsMasked NOTIFY maskedChanged)
    Q_PROPERTY(bool focused READ IsFocused NOTIFY focusedChanged)

public:
    Event<const std::string &> OnEdit; ///< raised after the text has changed
    Event<> OnSubmit;                  ///< the player pressed Enter in the field
    Event<bool> OnFocus;               ///< the field got (true) or lost the keyboard focus

    void Change(std::string_view text);
    /// Replaces the typed text without raising `OnEdit`, and selects the new text, so that the next key
    /// replaces it.
    void Correct(std::string_view text);
    /// The maximum number of characters that can be typed. 0 means no limit.
    void SetLimit(int characters);
    /// Shows dots instead of the characters, as for passwords.
    void SetMasked(bool masked);
    void SetFocused(bool focused);

    /// The text without spaces at both ends. Phones add a space after each typed word, but a name or an
    /// e-mail address must not end with a space.
    std::string TrimmedText() const;
    int Limit() const { return limit; }
    bool IsMasked() const { return masked; }
    bool IsFocused() const { return focused; }

    Q_INVOKABLE void edit(const QString &text);
    Q_INVOKABLE void submit() { RaiseIfEnabled(OnSubmit); }
    Q_INVOKABLE void focus(bool hasFocus) { SetFocused(hasFocus); }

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
