#include "screens/chat/Chatbox.h"

#include <algorithm>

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
/// The commands that a message can begin with. If several match, the first one is used.
const std::string MessagePrefixes[] = {"/pm", "/dm", "/block", "/unblock", "/commands"};

void Send(const auto &message)
{
    ChatboxManager::Instance().ClearDraftBeforeSending();
    NetworkClientChatService::Instance().SendData(message);
}
} // namespace

Chatbox::Chatbox(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(input.OnSubmit, [this] { SendMessageToServer(); });
    WhileActive(send.OnClick, [this] {
        SendMessageToServer();
        input.SetFocused(true);
    });
    WhileActive(input.OnEdit, [this](const std::string &text) {
        Write(ChatboxInputValidator::RemoveSpecialCharacters(text));
    });
    WhileActive(ChatboxManager::OnTabsChanged, [this] { ShowDraft(); });
    // Removes the focus from the input field when the selected tab disappears. Otherwise, the player might
    // continue a private message in the general channel.
    WhileActive(ChatboxManager::OnRemovingActiveChannel, [this] { input.SetFocused(false); });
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
    ShowDraft();
}

void Chatbox::ShowDraft()
{
    input.SetText(ChatboxManager::Instance().ActiveChannel().Draft);
}

void Chatbox::Write(const std::string &text)
{
    ChatboxManager::Instance().SaveDraft(text);
    input.SetText(text);
}

void Chatbox::SendMessageToServer()
{
    const auto &tab = ChatboxManager::Instance().ActiveChannel();
    const auto text = input.Text();
    if (!ChatboxManager::IsSelectable(tab))
        return Popups::ShowError("channel_disabled", {ChannelNames::Of(tab.Channel)});
    if (text.empty())
        return;
    if (AccountLimits::RejectIfGuest("you_need_to_be_registered"))
        return;
    const auto command = input.TrimmedText();
    const auto lowercase = Utf8::Lowercase(command);
    for (const auto &prefix : MessagePrefixes)
        if (lowercase.starts_with(prefix))
            return HandlePrefixMessage(prefix, command);

    // Sends a private message with the names of both players, so that the server does not search the text for
    // a name.
    if (tab.IsPrivate())
        Send(ChatboxPrivateMessage{.SendingPlayer = PlayerData::Instance().Username,
                                   .ReceivingPlayer = tab.OtherPlayerUsername,
                                   .Message = text});
    else
        Send(ChatboxMessage{.ChannelId = std::uint8_t(tab.Channel), .Message = text});
}

void Chatbox::HandlePrefixMessage(const std::string &prefix, const std::string &text)
{
    const auto rest = text.substr(std::min(text.find(' '), text.size() - 1) + 1);
    // Uses only the first word after `/pm` as the receiver's name. If the name contains spaces, only the
    // server can tell where it ends.
    const bool isWhisper = prefix == "/pm" || prefix == "/dm";
    const auto name = isWhisper ? rest.substr(0, rest.find(' ')) : std::string(StringUtilities::Trim(rest));
    if (!name.empty() && PlayerData::IsOwnName(name))
        return;
    Log::Info("Prefix: " + prefix + ". Username: " + name);
    const auto &blocks = PlayerData::Instance().Blocks;
    if (prefix == "/commands")
        Popups::Open<ChatCommandsPopup>();
    else if (name.empty())
        return Log::Info("Error: invalid message syntax! Check your typing.");
    else if (isWhisper)
        return Send(ChatboxPrivateMessage{
            .ReceivingPlayer = name,
            .Message = std::string(StringUtilities::Trim(std::string_view(rest).substr(name.size())))});
    else if (prefix == "/block")
        blocks.SendBlockRequestToServer(name);
    else
        blocks.SendUnblockPlayerRequestToServer(name);
    Write("");
}
