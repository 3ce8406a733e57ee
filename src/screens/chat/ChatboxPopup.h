#pragma once

#include "screens/chat/Chatbox.h"
#include "screens/chat/ChatboxChannelEntry.h"
#include "screens/chat/ChatboxMessageEntry.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

/// The chat window: the tabs, and the lines of the chosen one. It shows what the `ChatboxManager` holds.
class ChatboxPopup : public BaseHardPopup
{
    SCREEN(ChatboxPopup)
    ROWS(ChatboxChannelEntry, channels)
    ROWS(ChatboxMessageEntry, lines) ///< the newest last
    CHILD(Chatbox, chatbox)
    WIDGET(settings)
    WIDGET(leaveChat)

public:
    ChatboxPopup();

    /// Only where the game data allows chat.
    void Show() override;
    /// Forgets what belonged to the player who leaves.
    void ClearChatContent();

Q_SIGNALS:
    /// The player has opened the tab, or written in it.
    void newestWanted();

protected:
    void OnHidden() override;

private:
    void RefreshTabs();
    void RefreshLines();

    std::pair<ChannelId, std::string> shownTab; ///< whose lines the rows hold
};
