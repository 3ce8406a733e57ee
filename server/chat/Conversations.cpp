#include "server/chat/Conversations.h"

#include <QString>

#include "base/ClockDigits.h"
#include "base/Utf8.h"
#include "data/market/TradeRules.h"
#include "data/settings/SettingsDatabase.h"
#include "engine/Clock.h"
#include "engine/GameTime.h"

namespace
{
void AddLine(std::vector<MongoChatMessage> &lines, MongoChatMessage line, size_t limit)
{
    lines.insert(lines.begin(), std::move(line));
    lines.resize(std::min(limit, lines.size()));
}

/// Corrects a message from the client's whisper command, which takes only the first word as the receiver's
/// name. The rest of a longer name is then at the beginning of the text. Uses the longest name that exists,
/// because a message for "Chan Ho" must not reach "Chan".
void SplitNameFromText(ChatboxPrivateMessage &message, Players &players)
{
    const auto text = message.ReceivingPlayer + ' ' + message.Message;
    for (size_t end = message.ReceivingPlayer.size(); end < text.size();) {
        end = std::min(text.find(' ', end + 1), text.size());
        const auto name = text.substr(0, end);
        if (!Players::IsValidName(name))
            return;
        if (players.Find(name)) {
            message.ReceivingPlayer = name;
            message.Message = text.substr(std::min(end + 1, text.size()));
        }
    }
}

bool IsPremium(const Player &player)
{
    return player.Inventory.Contains(TradeRules::BoundPremiumItemId);
}

/// Returns the text in a single line, or `std::nullopt` if it is empty or too long.
std::optional<std::string> CleanMessage(const std::string &message)
{
    const auto text = Utf8::ToSingleLine(message);
    const bool isEmpty = text.find_first_not_of(' ') == text.npos;
    const int limit = SettingsDatabase::SharedSettings().MaxChatMessageCharacters;
    return isEmpty || QString::fromStdString(text).size() > limit ? std::nullopt : std::optional(text);
}
} // namespace

Conversations::Conversations(World &world, ChatServer &chatServer, Players &players, Clans &clans,
                             WebApi &api)
    : chatServer(chatServer), players(players), clans(clans),
      history(world.GetRecord<MongoChatHistory>("Chat"))
{
    SetAudience(ChannelId::clan_private, [&clans](const Player &first, const Player &second) {
        const auto *clan = clans.FindByPlayer(first);
        return clan && !clan->Guild.IsIronmanClan() && clan == clans.FindByPlayer(second);
    });
    chatServer.Handle<ChatboxMessage>([this](Player &writer, const auto &message) {
        NotifyIfRejected(writer, Say(writer, ChannelId(message.ChannelId), message.Message));
    });
    chatServer.Handle<ChatboxPrivateMessage>([this](Player &writer, auto message) {
        if (!message.SendingPlayer) // otherwise it comes from a chat tab, and the name is complete
            SplitNameFromText(message, this->players);
        NotifyIfRejected(writer, Whisper(writer, message.ReceivingPlayer, message.Message));
    });
    chatServer.Handle<SetChatboxChannelConfigurationMessage>([](Player &player, const auto &message) {
        auto &channels = player.Chat.Channels;
        std::erase_if(channels, [&](const auto &channel) { return channel.ChannelId == message.ChannelId; });
        if (!MembersOf<ChannelId>().Name(message.ChannelId).empty())
            channels.push_back({message.ChannelId, message.Enabled, message.NotificationsEnabled});
    });
    subscriptions.Subscribe(chatServer.OnEntering,
                            [&clans](Player &player, AuthenticationCompleteMessage &welcome) {
                                if (const auto *clan = clans.FindByPlayer(player))
                                    welcome.GuildChatHistoryMessages = clan->ChatLines;
                            });
    subscriptions.Subscribe(chatServer.OnEntered, [this](Player &player) {
        for (const auto &whisper : std::exchange(player.Chat.UnreadWhispers, {})) {
            this->chatServer.SendText(player, whisper);
            KeepUntilRead(player, whisper);
        }
    });
    api.AddQuery("/Chat/recent", [this](const WebQuery &query) {
        auto recent = history;
        for (const auto &channel : PublicChannels)
            if (query.GetOr(channel.ExcludeParameter, false))
                (recent.*channel.HistoryMember).reset();
        return recent;
    });
}

ChatResponseType Conversations::Say(Player &writer, ChannelId channel, const std::string &text)
{
    if (!MayWrite(writer) || !CanReadEachOther(channel, writer, writer))
        return ChatResponseType::MissingPriviledges;
    const auto cleanText = CleanMessage(text);
    if (!cleanText)
        return ChatResponseType::GenericFailure;

    auto *clan = clans.FindByPlayer(writer);
    const ChatboxMessage message{.ChannelId = std::uint8_t(channel),
                                 .Message = FormatMessage(writer.Username, *cleanText, GameTime::Now()),
                                 .GameMode = std::uint8_t(writer.GameMode),
                                 .IsPremium = IsPremium(writer),
                                 .GuildName = clan ? std::optional(clan->Name()) : std::nullopt,
                                 .Sender = writer.Username};
    MongoChatMessage line{.Message = message.Message,
                          .Sender = writer.Username,
                          .Premium = message.IsPremium,
                          .GameMode = int(writer.GameMode)};
    if (channel == ChannelId::clan_private)
        AddLine(clan->ChatLines, std::move(line), MaxClanMessages);
    else
        AddToHistory(channel, std::move(line));

    const auto receives = [&](const Player &player) {
        return CanReadEachOther(channel, writer, player) && !player.Chat.HasDisabled(channel) &&
               !player.Chat.HidesMessagesOf(writer.Username);
    };
    for (auto *player : chatServer.Online())
        if (player == &writer || receives(*player))
            chatServer.Notify(*player, message);
    return ChatResponseType::None;
}

ChatResponseType Conversations::Whisper(Player &writer, const std::string &receiverName,
                                        const std::string &text)
{
    if (!MayWrite(writer))
        return ChatResponseType::MissingPriviledges;
    const auto cleanText = CleanMessage(text);
    auto *receiver = players.Find(receiverName);
    if (!receiver || !chatServer.IsSignedIn(*receiver))
        return ChatResponseType::OtherPlayerIsOffline;
    if (!cleanText || receiver == &writer)
        return ChatResponseType::GenericFailure;
    if (receiver->Chat.HidesMessagesOf(writer.Username) ||
        receiver->Chat.HasDisabled(ChannelId::privatemessage))
        return ChatResponseType::MissingPriviledges;

    const ChatboxPrivateMessage message{.SendingPlayer = writer.Username,
                                        .ReceivingPlayer = receiver->Username,
                                        .Message =
                                            FormatMessage(writer.Username, *cleanText, GameTime::Now()),
                                        .SendingPlayerIsPremium = IsPremium(writer),
                                        .GameMode = writer.GameMode};
    chatServer.Notify(writer, message);
    chatServer.Notify(*receiver, message);
    KeepUntilRead(*receiver, ToJson(message));
    return ChatResponseType::None;
}

void Conversations::KeepUntilRead(Player &player, const std::string &whisper)
{
    player.Chat.UnreadWhispers.push_back(whisper);
    chatServer.WhenDelivered(player, [&player, whisper] {
        auto &unread = player.Chat.UnreadWhispers;
        if (const auto found = std::ranges::find(unread, whisper); found != unread.end())
            unread.erase(found);
    });
}

void Conversations::AddToHistory(ChannelId channel, MongoChatMessage line)
{
    for (const auto &publicChannel : PublicChannels)
        if (publicChannel.Channel == channel) {
            auto &lines = history.*publicChannel.HistoryMember;
            AddLine(lines ? *lines : lines.emplace(), std::move(line), MaxPublicMessages);
        }
}

std::string Conversations::FormatMessage(const std::string &writer, const std::string &text, DateTime time)
{
    const auto seconds = std::chrono::floor<std::chrono::seconds>(time.ToLocal().TimeOfDay());
    return '[' + ClockDigits(int(seconds.count())) + "] " + writer + ": " + text;
}

bool Conversations::MayWrite(const Player &player) const
{
    return player.IsVerified && !player.Chat.IsMuted &&
           player.GetTotalLevel() >= SettingsDatabase::SharedSettings().ChatTotalLevelRequirement;
}

bool Conversations::CanReadEachOther(ChannelId channel, const Player &first, const Player &second) const
{
    if (const auto audience = audiences.find(channel); audience != audiences.end())
        return audience->second(first, second);
    return std::ranges::count(PublicChannels, channel, &PublicChannel::Channel) > 0;
}

void Conversations::NotifyIfRejected(Player &player, ChatResponseType response)
{
    if (response != ChatResponseType::None)
        chatServer.Notify(player, ChatActionResponseMessage{.ResponseType = response});
}
