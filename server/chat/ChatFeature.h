#pragma once

#include "server/ServerCore.h"
#include "server/chat/Blocks.h"
#include "server/chat/ChatCommands.h"
#include "server/chat/SmallTalk.h"

struct ChatFeature {
    ChatFeature(ServerCore &server, int port, Clans &clans)
        : ChatServer(port, server.Players, server.GameServer, server.Companions),
          Conversations(server.World, ChatServer, server.Players, clans, server.WebApi)
    {
        ServeBlocks(server.GameServer, ChatServer, server.Players);
        AddChatCommands(server.Console, server.Companions, Conversations, ChatServer);
        server.World.AddOnce("chat lines", [this] { AddSampleLines(Conversations); });
        TeachChat(server.Companions, Conversations, server.Random);
    }

    ::ChatServer ChatServer;
    ::Conversations Conversations;
};
