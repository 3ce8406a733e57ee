#pragma once

#include "screens/chat/ChatButton.h"
#include "screens/chat/ChatCommandsPopup.h"
#include "screens/chat/ChatboxPopup.h"
#include "state/chat/ChatboxManager.h"
#include "state/chat/NetworkClientChatService.h"
#include "state/player/PlayerData.h"
#include "tests/stories/Story.h"
#include "ui/navigation/GameFrame.h"
#include "ui/popups/ConfirmationPopup.h"

/// The player Ann uses the chat window. The player Bo chats with her through a client without interface.
class ChatStory : public Story
{
protected:
    ChatStory()
    {
        AddPlayer("Ann");
        AddPlayer("Bo");
    }

    /// Finds the player on each call, because a server restart creates a new object.
    Player &Ann() { return *server->Players.Find("Ann"); }
    Player &Bo() { return *server->Players.Find("Bo"); }

    /// A chat client that only sends and receives messages.
    struct ChatClient : BareClient {
        ChatClient(int port, const std::string &ticket) : BareClient(port)
        {
            const auto &key = ActiveDeployment()->ServerPublicKey;
            Send(AuthenticationMessage{.SessionTicket = RSAManager::EncryptString(ticket, key)});
            Await<AuthenticationCompleteMessage>();
        }
    };
    [[nodiscard]] ChatClient JoinChat(const Player &player)
    {
        return {chatPort, server->Players.IssueTicket(player)};
    }
    /// Sends a chat message as Bo and waits until Bo receives it as well. Pauses after it, because the server
    /// limits the number of messages per second.
    static void SendChatMessage(BareClient &bo, const std::string &text,
                                ChannelId channel = ChannelId::general)
    {
        bo.Send(ChatboxMessage{.ChannelId = std::uint8_t(channel), .Message = text});
        while (bo.Await<ChatboxMessage>().Sender != "Bo") {
        }
        Clock::Step(0.6);
    }
    static void Whisper(BareClient &chat, const std::string &receiver, const std::string &text)
    {
        chat.Send(ChatboxPrivateMessage{.ReceivingPlayer = receiver, .Message = text});
        chat.Await<ChatboxPrivateMessage>();
    }

    ChatboxPopup &Chat() { return Popup<ChatboxPopup>(); }
    ChatButton &HeaderButton()
    {
        for (ViewModel &button : dynamic_cast<GameFrame &>(game->stage.layers[0]).header)
            if (auto *chat = dynamic_cast<ChatButton *>(&button))
                return *chat;
        throw std::logic_error("The header has no button for the chat");
    }
    void OpenChat()
    {
        Click(HeaderButton().button);
        ASSERT_TRUE(WaitUntil([&] { return Chat().IsOpen(); }));
        AdvanceTime(0.3);
    }
    void CloseChat()
    {
        Chat().close.click();
        AdvanceTime(0.3);
    }
    /// Returns the channel's tab, or `nullptr` if there is none.
    ChatboxChannelEntry *FindTab(const std::string &name)
    {
        for (ChatboxChannelEntry &tab : Chat().channels)
            if (tab.button.Text() == name)
                return &tab;
        return nullptr;
    }
    ChatboxChannelEntry &Tab(const std::string &name)
    {
        if (auto *tab = FindTab(name))
            return *tab;
        throw std::invalid_argument("There is no tab " + name);
    }
    /// Returns how many messages of the open tab have exactly this text.
    int CountLines(const std::string &text)
    {
        Clock::Step(0);
        int count = 0;
        for (ChatboxMessageEntry &line : Chat().lines)
            count += line.words.Text() == text;
        return count;
    }
    [[nodiscard]] bool WaitForMessage(const std::string &text)
    {
        return WaitUntil([&] { return CountLines(text) > 0; });
    }
    [[nodiscard]] bool GetsUnreadMark()
    {
        return WaitUntil([&] { return HeaderButton().badge.IsVisible(); });
    }
};
