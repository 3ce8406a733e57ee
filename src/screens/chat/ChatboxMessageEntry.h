#pragma once

#include "ui/Screen.h"

struct ChatLine;

/// One line of the chat window.
class ChatboxMessageEntry : public Screen
{
    SCREEN(ChatboxMessageEntry)
    Q_PROPERTY(QString kind READ Kind NOTIFY kindChanged) ///< as GChatLine takes it
    WIDGET(time)
    WIDGET(name)
    WIDGET(words)
    WIDGET(ironman)
    WIDGET(premium)
    WIDGET(premiumPlus)

public:
    using Screen::Screen;

    void Setup(const ChatLine &line);
    /// By which the window knows the line again.
    int Number() const { return number; }
    QString Kind() const { return kind; }

Q_SIGNALS:
    void kindChanged();

private:
    QString kind;
    int number = 0;
};
