#pragma once

#include "ui/Screen.h"

struct ChatLine;

/// A message in the chat window.
class ChatboxMessageEntry : public Screen
{
    SCREEN(ChatboxMessageEntry)
    Q_PROPERTY(QString kind READ Kind NOTIFY kindChanged) ///< The `kind` of a `GChatLine`.
    WIDGET(time)
    WIDGET(name)
    WIDGET(words)
    WIDGET(ironman)
    WIDGET(premium)
    WIDGET(premiumPlus)

public:
    using Screen::Screen;

    void Setup(const ChatLine &line);
    /// The number of the message, equal to its `ChatLine::Number`.
    int Number() const { return number; }
    QString Kind() const { return kind; }

Q_SIGNALS:
    void kindChanged();

private:
    QString kind;
    int number = 0;
};
