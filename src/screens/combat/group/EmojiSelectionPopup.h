#pragma once

#include "data/Enums.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

class EmojiSelectable : public Screen
{
    SCREEN(EmojiSelectable)
    WIDGET(button)

public:
    const EmojiType Type;

    EmojiSelectable(Screen *parent, EmojiType type);
};

/// Lets the player send an emoji to the group. Opens beside the player's panel.
class EmojiSelectionPopup : public BaseHardPopup
{
    SCREEN(EmojiSelectionPopup)
    ROWS(EmojiSelectable, emojis)
    Q_PROPERTY(QRectF place MEMBER place NOTIFY placed)

public:
    EmojiSelectionPopup();

    /// `place` is the player's panel in window coordinates, where the emoji is played.
    void Setup(QRectF place);

Q_SIGNALS:
    void placed();

private:
    void Send(EmojiType type);

    QRectF place;
};
