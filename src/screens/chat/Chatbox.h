#pragma once

#include "ui/Screen.h"
#include "ui/widgets/TextField.h"

/// The input field of the chat, for messages and commands. Unsent text is stored per tab.
class Chatbox : public Screen
{
    SCREEN(Chatbox)
    CONTROL(TextField, input)
    WIDGET(hint) ///< Placeholder of the empty input field.
    WIDGET(send)

public:
    explicit Chatbox(Screen *parent);

    void SendMessageToServer();

protected:
    void OnShown() override;

private:
    void ShowDraft();
    void Write(const std::string &text);
    void HandlePrefixMessage(const std::string &prefix, const std::string &text);
};
