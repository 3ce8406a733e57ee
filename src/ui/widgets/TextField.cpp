/*
 * Holds a text field's state and filters what the player types. Typing arrives in `edit`, is cut
 * to the limit and goes through `Change`, which raises `OnEdit` only for a different text.
 */
#include "ui/widgets/TextField.h"

#include "base/StringUtilities.h"

void TextField::Change(std::string_view text)
{
    if (text == Text())
        return;
    SetText(text);
    Log::Guard([&] { OnEdit(Text()); });
}

void TextField::Correct(std::string_view text)
{
    if (text == Text())
        return;
    SetText(text);
    Q_EMIT corrected();
}

void TextField::SetLimit(int characters)
{
    if (characters == limit)
        return;
    limit = characters;
    Q_EMIT limitChanged();
}

void TextField::SetMasked(bool masked)
{
    if (masked == this->masked)
        return;
    this->masked = masked;
    Q_EMIT maskedChanged();
}

void TextField::SetFocused(bool focused)
{
    // A disabled field can lose the focus but not get it.
    if (focused == this->focused || (focused && !AcceptsInput()))
        return;
    this->focused = focused;
    Q_EMIT focusedChanged();
    Log::Guard([&] { OnFocus(focused); });
}

std::string TextField::TrimmedText() const
{
    return std::string(StringUtilities::Trim(Text()));
}

void TextField::edit(const QString &text)
{
    if (!AcceptsInput())
        return;
    // The limit counts UTF-16 units. With a limit of 3, two letters and an emoji are cut in the
    // middle of the emoji, and only the letters remain.
    auto accepted = limit > 0 ? text.left(limit) : text;
    if (!accepted.isEmpty() && accepted.back().isHighSurrogate())
        accepted.chop(1); // half of an emoji, which consists of two UTF-16 characters
    Change(accepted.toStdString());
    // If the text is full, `Change` sees no difference and does nothing, so the signal has to make
    // the view drop the extra character.
    if (QString::fromStdString(Text()) != text)
        Q_EMIT textChanged(); // the view still shows the text as typed
}
