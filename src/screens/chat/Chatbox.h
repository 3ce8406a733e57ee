#pragma once

#include "ui/Screen.h"
#include "ui/widgets/TextField.h"

/// Where the player writes: lines for the tab that is open, and commands.
class Chatbox : public Screen
{
    SCREEN(Chatbox)
    CONTROL(TextField, input)
    WIDGET(hint) ///< stands in the empty input
    WIDGET(send)

public:
    explicit Chatbox(Screen *above);

    void SendMessageToServer();

protected:
    void OnShown() override;

private:
    void HandlePrefixMessage(const std::string &prefix, const std::string &text);
};
