#pragma once

#include "screens/chat/Chatbox.h"
#include "screens/chat/ChatboxChannelEntry.h"
#include "screens/chat/ChatboxMessageEntry.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

/// The chat window, with all tabs and the messages of the selected one. Displays the data of
/// `ChatboxManager`.
class ChatboxPopup : public BaseHardPopup
{
    VIEW_MODEL(ChatboxPopup)
    ROWS(ChatboxChannelEntry, channels)
    ROWS(ChatboxMessageEntry, lines) ///< Sorted by time, with the newest message last.
    CHILD(Chatbox, inputArea)
    WIDGET(settings)
    WIDGET(leaveChat)
    /// The receiver of the private message that the player has just sent. Empty as soon as the player types
    /// again or opens another tab.
    WIDGET(whisperReceiver)

public:
    ChatboxPopup();

    /// Does nothing if the game data has disabled the chat.
    void Show() override;
    /// Removes all messages and unsent text when the player logs out.
    void ClearChatContent();

Q_SIGNALS:
    /// Raised when the player opens another tab or sends a message, so that the view scrolls to the newest
    /// message.
    void newestRequested();

protected:
    void OnHidden() override;

private:
    void RefreshTabs();
    void RefreshLines();

    /// The channel and the other player of the tab that is shown.
    std::pair<ChannelId, std::string> shownTab;
};
