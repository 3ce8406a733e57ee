#pragma once

#include "data/Enums.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

/// One emoji to pick.
class EmojiSelectable : public Screen
{
    SCREEN(EmojiSelectable)
    WIDGET(button)

public:
    const EmojiType Type;

    EmojiSelectable(Screen *parent, EmojiType type);
};

/// Lets the player pick an emoji for his group, beside his panel.
class EmojiSelectionPopup : public BaseHardPopup
{
    SCREEN(EmojiSelectionPopup)
    ROWS(EmojiSelectable, emojis)
    Q_PROPERTY(QRectF place MEMBER place NOTIFY placed)

public:
    EmojiSelectionPopup();

    /// Where the emoji will play, in the window.
    void Setup(QRectF place);

Q_SIGNALS:
    void placed();

private:
    void Send(EmojiType type);

    QRectF place;
};
