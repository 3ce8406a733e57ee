#pragma once

#include "ui/ViewModel.h"

struct ChatLine;

/// A message in the chat window.
class ChatboxMessageEntry : public ViewModel
{
    VIEW_MODEL(ChatboxMessageEntry)
    /// "system", "own", "private", or "" for other messages.
    Q_PROPERTY(QString kind READ Kind NOTIFY kindChanged)
    WIDGET(time)
    WIDGET(name)
    WIDGET(words)
    WIDGET(ironman)
    WIDGET(premium)
    WIDGET(premiumPlus)

public:
    using ViewModel::ViewModel;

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
