#pragma once

#include "base/Singleton.h"
#include "data/Enums.h"
#include "ui/Rows.h"

/// The one emoji of a kind, as it rises over whoever sent it.
class Emoji : public Screen
{
    SCREEN(Emoji)
    WIDGET(picture)
    Q_PROPERTY(QPointF position READ Position NOTIFY moved)

public:
    const EmojiType Type;

    Emoji(Screen *parent, EmojiType type);

    /// Around that point in the window.
    void Play(QPointF position);
    QPointF Position() const { return position; }

Q_SIGNALS:
    void moved();

private:
    Routine<> Rise();

    QPointF position;
};

/// Plays the members' emojis in front of the scene. One that is played again moves and begins anew.
class EmojiManager : public Screen, public Singleton<EmojiManager>
{
    SCREEN(EmojiManager)
    ROWS(Emoji, emojis)

public:
    explicit EmojiManager(Screen *parent);

    /// In the middle of that place in the window. Nothing happens for an emoji that this game does not know.
    void PlayEffect(EmojiType type, QRectF place);

    static std::string IconOf(EmojiType type);
};
