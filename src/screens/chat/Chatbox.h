#pragma once

#include "ui/Screen.h"
#include "ui/widgets/TextField.h"

/// Where the player writes: lines for the tab that is open, and commands. What he has not sent stays with the
/// tab that he has written it in.
class Chatbox : public Screen
{
    SCREEN(Chatbox)
    CONTROL(TextField, input)
    WIDGET(hint) ///< stands in the empty input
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
