#pragma once

#include "data/Enums.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

class EmojiSelectable : public ViewModel
{
    VIEW_MODEL(EmojiSelectable)
    WIDGET(button)

public:
    const EmojiType Type;

    EmojiSelectable(ViewModel *parent, EmojiType type);
};

/// Lets the player send an emoji to the group. Opens beside the player's panel.
class EmojiSelectionPopup : public BaseHardPopup
{
    VIEW_MODEL(EmojiSelectionPopup)
    ROWS(EmojiSelectable, emojis)
    Q_PROPERTY(QRectF playerPanel MEMBER playerPanel NOTIFY playerPanelChanged)

public:
    EmojiSelectionPopup();

    /// `playerPanel` is the area of the player's panel in the window. The emoji is played there.
    void Setup(QRectF playerPanel);

Q_SIGNALS:
    void playerPanelChanged();

private:
    void Send(EmojiType type);

    QRectF playerPanel;
};
