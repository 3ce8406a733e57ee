#include "screens/chat/Chatbox.h"

#include <algorithm>
#include <sstream>

#include "base/Log.h"
#include "base/StringUtilities.h"
#include "base/Utf8.h"
#include "data/settings/SettingsDatabase.h"
#include "engine/LocalizationManager.h"
#include "screens/chat/ChannelNames.h"
#include "screens/chat/ChatCommandsPopup.h"
#include "screens/chat/ChatboxInputValidator.h"
#include "state/account/AccountLimits.h"
#include "state/account/GuestModeManager.h"
#include "state/chat/ChatboxManager.h"
#include "state/chat/NetworkClientChatService.h"
#include "state/player/PlayerData.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

namespace
{
/// The first that fits counts.
const std::string MessagePrefixes[] = {"/pm", "/dm", "/block", "/unblock", "/commands"};

std::vector<std::string> SplitAtBlanks(const std::string &text)
{
    std::vector<std::string> words;
    std::istringstream rest(text);
    for (std::string word; std::getline(rest, word, ' ');)
        words.push_back(word);
    if (text.ends_with(' '))
        words.emplace_back();
    return words;
}

void Whisper(const std::string &username, std::string_view text)
{
    NetworkClientChatService::Instance().SendData(
        ChatboxPrivateMessage{.ReceivingPlayer = username, .Message = std::string(text)});
}
} // namespace

Chatbox::Chatbox(Screen *above) : Screen(above)
{
    WhileActive(input.OnSubmit, [this] { SendMessageToServer(); });
    WhileActive(send.OnClick, [this] {
        SendMessageToServer();
        input.SetFocused(true);
    });
    WhileActive(input.OnEdit,
                [this](const std::string &text) { input.SetText(ChatboxInputValidator::Validate(text)); });
    KeepFresh(
        [this] {
            hint.SetText(LocalizationManager::GetLocalizedValue(
                GuestModeManager::Instance().IsGuest() ? "register_to_write" : "write_a_message"));
        },
        GuestModeManager::OnAccountVerified);
}

void Chatbox::OnShown()
{
    input.SetLimit(SettingsDatabase::SharedSettings().MaxChatMessageCharacters);
}

void Chatbox::SendMessageToServer()
{
    const auto &tab = ChatboxManager::Instance().ActiveChannel();
    const auto text = input.Text();
    if (!ChatboxManager::IsOffered(tab))
        return Popups::Refuse("channel_disabled", {ChannelNames::Of(tab.Channel)});
    if (text.empty())
        return;
    if (AccountLimits::KeepGuestsFromThis("you_need_to_be_registered"))
        return;
    const auto lowercase = Utf8::Lowercase(text);
    for (const auto &prefix : MessagePrefixes)
        if (lowercase.starts_with(prefix))
            return HandlePrefixMessage(prefix, text);

    input.SetText("");
    if (tab.IsPrivate())
        Whisper(tab.OtherPlayerUsername, text);
    else
        NetworkClientChatService::Instance().SendData(
            ChatboxMessage{.ChannelId = std::uint8_t(tab.Channel), .Message = text});
}

void Chatbox::HandlePrefixMessage(const std::string &prefix, const std::string &text)
{
    const auto words = SplitAtBlanks(text);
    const auto name = words.size() > 1 ? words[1] : "";
    const auto &player = PlayerData::Instance();
    if (!name.empty() && PlayerData::IsOurs(name))
        return;
    Log::Info("Prefix: " + prefix + ". Username: " + name);
    const bool isOnlyAName = !name.empty() && words.size() == 2;
    if ((prefix == "/pm" || prefix == "/dm") && !name.empty())
        Whisper(name, StringUtilities::Trim(std::string_view(text).substr(
                          std::min(text.size(), words[0].size() + name.size() + 2))));
    else if (prefix == "/block" && isOnlyAName)
        player.Blocks.SendBlockRequestToServer(name);
    else if (prefix == "/unblock" && isOnlyAName)
        player.Blocks.SendUnblockPlayerRequestToServer(name);
    else if (prefix == "/commands")
        Popups::Open<ChatCommandsPopup>();
    else
        return Log::Info("Error: invalid message syntax! Check your typing.");
    input.SetText("");
}
