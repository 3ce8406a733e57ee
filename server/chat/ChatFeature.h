#pragma once

#include "server/ServerCore.h"
#include "server/chat/Blocks.h"
#include "server/chat/BotChat.h"
#include "server/chat/ChatCommands.h"

struct ChatFeature {
    ChatFeature(ServerCore &server, int port, Clans &clans)
        : ChatServer(port, server.Players, server.GameServer, server.Bots),
          Conversations(server.World, ChatServer, server.Players, clans, server.WebApi)
    {
        AddBlockHandlers(server.GameServer, ChatServer, server.Players);
        AddChatCommands(server.Console, server.Bots, Conversations, ChatServer);
        server.World.AddOnce("chat lines", [this] { AddSampleLines(Conversations); });
        AddChatBotActions(server.Bots, Conversations, server.Random);
    }

    ::ChatServer ChatServer;
    ::Conversations Conversations;
};
