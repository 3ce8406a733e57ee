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

/// Ann plays, and Bo talks with her over a link of his own.
class ChatStory : public Story
{
protected:
    ChatStory()
    {
        AddPlayer("Ann");
        AddPlayer("Bo");
    }

    /// Looked up anew, since the server may have been off.
    Player &Ann() { return *server->Players.Find("Ann"); }
    Player &Bo() { return *server->Players.Find("Bo"); }

    /// Takes part in the chat by messages alone.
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
    /// Bo, until he hears himself. He types no faster than the server takes it for talk.
    static void Say(BareClient &bo, const std::string &text, ChannelId channel = ChannelId::general)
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
        for (Screen &button : dynamic_cast<GameFrame &>(game->stage.layers[0]).header)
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
    /// Null when there is none of that name.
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
    /// How many lines of the open tab say exactly that.
    int CountLines(const std::string &words)
    {
        Clock::Step(0);
        int count = 0;
        for (ChatboxMessageEntry &line : Chat().lines)
            count += line.words.Text() == words;
        return count;
    }
    [[nodiscard]] bool Reads(const std::string &words)
    {
        return WaitUntil([&] { return CountLines(words) > 0; });
    }
    [[nodiscard]] bool IsMarked()
    {
        return WaitUntil([&] { return HeaderButton().badge.IsVisible(); });
    }
};
