#pragma once

#include "ui/ViewModel.h"
#include "ui/widgets/TextField.h"

/// The chat's input field for messages and commands, with its "Send" button. Unsent text is stored per tab.
class Chatbox : public ViewModel
{
    VIEW_MODEL(Chatbox)
    CONTROL(TextField, input)
    WIDGET(hint) ///< Placeholder of the empty input field.
    WIDGET(send)

public:
    explicit Chatbox(ViewModel *parent);

    void SendMessageToServer();

protected:
    void OnShown() override;

private:
    void ShowDraft();
    void Write(const std::string &text);
    void HandlePrefixMessage(const std::string &prefix, const std::string &text);
};
