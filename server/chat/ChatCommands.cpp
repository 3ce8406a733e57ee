#include "server/chat/ChatCommands.h"

using namespace Arguments;

namespace
{
std::string Report(const Player &player, ChatResponseType response)
{
    return player.Username + (response == ChatResponseType::None
                                  ? " has written the message"
                                  : "'s message was rejected: " + EnumName(response));
}
} // namespace

void AddChatCommands(Console &console, Bots &bots, Conversations &conversations, ChatServer &chat)
{
    const auto add = [&](const char *usage, const char *purpose, auto run) {
        console.Add("Chat", {usage, purpose, run});
    };
    add("say BOT CHANNEL TEXT", "writes in a channel, such as general, help, trade or clan_private",
        [&](auto &arguments) {
            auto &player = bots.Read(arguments).Player;
            const auto channel = ReadEnum<ChannelId>(arguments);
            return Report(player, conversations.Say(player, channel, ReadRest(arguments)));
        });
    add("whisper BOT PLAYER TEXT", "whispers to a player", [&](auto &arguments) {
        auto &player = bots.Read(arguments).Player;
        const auto &receiver = console.ReadPlayer(arguments).Username;
        return Report(player, conversations.Whisper(player, receiver, ReadRest(arguments)));
    });
    add("block BOT PLAYER", "blocks a player", [&](auto &arguments) {
        auto &bot = bots.Read(arguments);
        return bot.Execute(
            BlockPlayerMessage{.Username = console.ReadPlayer(arguments).Username, .BlockInChatToo = true});
    });
    add("mute PLAYER on|off", "prevents the player from writing in the chat", [&](auto &arguments) {
        auto &player = console.ReadPlayer(arguments);
        player.Chat.IsMuted = ReadSwitch(arguments);
        chat.Notify(player, InformClientMuteMessage{.Muted = player.Chat.IsMuted});
        return player.Username + (player.Chat.IsMuted ? " is muted" : " may write again");
    });
    add("chat-end PLAYER", "disconnects the player from the chat", [&](auto &arguments) {
        auto &player = console.ReadPlayer(arguments);
        chat.Disconnect(player);
        return player.Username + " was disconnected from the chat";
    });
    add("chat-raw PLAYER TEXT", "sends the text unchanged over the player's connection to the chat",
        [&](auto &arguments) {
            const auto &player = console.ReadPlayer(arguments);
            chat.SendText(player, ReadRest(arguments));
            return "Sent";
        });
    add("chat on|off", "starts or stops the chat server", [&](auto &arguments) {
        const bool isRunning = ReadSwitch(arguments);
        chat.SetRunning(isRunning);
        return isRunning ? "The chat server is running" : "The chat server is stopped";
    });
    add("chat-delay SECONDS", "delays every sign-in to the chat", [&](auto &arguments) {
        chat.Delay = ReadBetween(arguments, 0, 1'000'000);
        return "Players wait for " + std::to_string(int(chat.Delay)) + " seconds";
    });
}
