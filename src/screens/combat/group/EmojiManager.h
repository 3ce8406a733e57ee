#pragma once

#include "base/Singleton.h"
#include "data/Enums.h"
#include "ui/Rows.h"

/// The animation of one type of emoji. It appears on the panel of the member who has sent it.
class Emoji : public ViewModel
{
    VIEW_MODEL(Emoji)
    WIDGET(picture)
    Q_PROPERTY(QPointF position READ Position NOTIFY moved)

public:
    const EmojiType Type;

    Emoji(ViewModel *parent, EmojiType type);

    /// `position` is the centre of the emoji, in window coordinates.
    void Play(QPointF position);
    QPointF Position() const { return position; }

Q_SIGNALS:
    void moved();

private:
    Routine<> Rise();

    QPointF position;
};

/// Plays the emojis of the group members. Each type of emoji is visible only once: playing it again moves it
/// to the new position.
class EmojiManager : public ViewModel, public Singleton<EmojiManager>
{
    VIEW_MODEL(EmojiManager)
    ROWS(Emoji, emojis)

public:
    explicit EmojiManager(ViewModel *parent);

    /// Plays the emoji in the centre of `memberPanel`, the area of a group member's panel in the window.
    /// Ignores unknown emoji types.
    void PlayEffect(EmojiType type, QRectF memberPanel);

    static std::string IconOf(EmojiType type);
};
