/*
 * Fills the chat and its settings with content that is hard to lay out, one state for each
 * picture. Messages from others pass through the server, whereas Ann's own input goes through the
 * chat window.
 */
#include "screens/settings/SettingsPopup.h"
#include "tests/stories/Screenshot.h"
#include "tests/stories/chat/ChatStory.h"

SCREENSHOT(ChatStory, ChatboxPopup, ChatboxMessageEntry)
{
    Play(Ann());
    OpenChat();
    auto bo = JoinChat(Bo());
    for (int i = 1; i < 90; ++i)
        SendChatMessage(bo, "Line " + std::to_string(i));
    // A single word of 200 wide letters offers no space at which to break the line.
    SendChatMessage(bo, std::string(200, 'w'));
    SendChatMessage(
        bo, "Wer hat noch Fichtenbretter übrig? Ich zahle einen guten Preis, und wer mir zwanzig bringt, der "
            "bekommt dazu einen Räucheraal.");
    SendChatMessage(bo, "Всем привет! 🙂 皆さん、こんにちは。 안녕하세요");
    for (const auto *badges :
         {R"("IsPremium":true)", R"("IsGilded":true)", R"("GameMode":2,"IsPremium":true)"})
        server->Console.Run(R"(chat-raw Ann {"MsgType":3,"ChannelId":1,"Sender":"Brynja",)" +
                            std::string(badges) + R"(,"Message":"[18:41:07] Brynja: Look at my badges."})");
    SendChatMessage(bo, "the last line");
    Chat().inputArea.input.Change("I am still writing");
    // This line was sent last, so the wait covers the whole conversation.
    EXPECT_TRUE(WaitForMessage("the last line"));
    Synchronize();
}

SCREENSHOT(ChatStory, SettingsPopupChatTab, ChannelSettingsEntry)
{
    Play(Ann());
    OpenChat();
    Click(Chat().settings);
}

SCREENSHOT(ChatStory, SettingsPopupBlocksTab, BlockedPlayerEntry)
{
    // Set before Ann signs in; the picture then waits until the client has received both names.
    Ann().Chat.Blocked = {"Bo", "Eskil"};
    Play(Ann());
    Popups::Open<SettingsPopup>(SettingsTab::Blocks);
    EXPECT_TRUE(WaitUntil([] { return PlayerData::Instance().Blocks.BlockedPlayers.size() == 2; }));
    AdvanceTime(0.3);
}

SCREENSHOT(ChatStory, ChatCommandsPopup)
{
    Play(Ann());
    OpenChat();
    Chat().inputArea.input.Change("/commands");
    Click(Chat().inputArea.send);
}
