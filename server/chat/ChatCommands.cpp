#include "server/chat/ChatCommands.h"

using namespace Arguments;

namespace
{
std::string Report(const Player &player, ChatResponseType response)
{
    return player.Username +
           (response == ChatResponseType::None ? " has said it" : " was refused: " + EnumName(response));
}
} // namespace

void AddChatCommands(Console &console, Bots &bots, Conversations &conversations, ChatServer &chat)
{
    const auto add = [&](const char *usage, const char *purpose, auto run) {
        console.Add("Chat", {usage, purpose, run});
    };
    add("say COMPANION CHANNEL TEXT", "lets him say something: general, help, trade, clan_private…",
        [&](auto &arguments) {
            auto &player = bots.Read(arguments).Player;
            const auto channel = ReadEnum<ChannelId>(arguments);
            return Report(player, conversations.Say(player, channel, ReadRest(arguments)));
        });
    add("whisper COMPANION PLAYER TEXT", "lets him whisper to a player", [&](auto &arguments) {
        auto &player = bots.Read(arguments).Player;
        const auto &receiver = console.ReadPlayer(arguments).Username;
        return Report(player, conversations.Whisper(player, receiver, ReadRest(arguments)));
    });
    add("block COMPANION PLAYER", "lets him block a player", [&](auto &arguments) {
        auto &bot = bots.Read(arguments);
        return bot.Execute(
            BlockPlayerMessage{.Username = console.ReadPlayer(arguments).Username, .BlockInChatToo = true});
    });
    add("mute PLAYER on|off", "keeps him from writing", [&](auto &arguments) {
        auto &player = console.ReadPlayer(arguments);
        player.Chat.IsMuted = ReadSwitch(arguments);
        chat.Notify(player, InformClientMuteMessage{.Muted = player.Chat.IsMuted});
        return player.Username + (player.Chat.IsMuted ? " is muted" : " may write again");
    });
    add("chat-end PLAYER", "ends his link to the chat", [&](auto &arguments) {
        auto &player = console.ReadPlayer(arguments);
        chat.Disconnect(player);
        return player.Username + " has no link to the chat";
    });
    add("chat-raw PLAYER TEXT", "sends the text as it stands over his link to the chat",
        [&](auto &arguments) {
            const auto &player = console.ReadPlayer(arguments);
            chat.SendText(player, ReadRest(arguments));
            return "Sent";
        });
    add("chat on|off", "takes the whole chat down and up", [&](auto &arguments) {
        const bool isRunning = ReadSwitch(arguments);
        chat.SetRunning(isRunning);
        return isRunning ? "The chat is up" : "The chat is down";
    });
    add("chat-delay SECONDS", "lets players wait before they are let into the chat", [&](auto &arguments) {
        chat.Delay = ReadBetween(arguments, 0, 1'000'000);
        return "They wait for " + std::to_string(int(chat.Delay)) + " seconds";
    });
}
