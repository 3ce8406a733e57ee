#pragma once

#include "server/ServerCore.h"
#include "server/chat/Blocks.h"
#include "server/chat/ChatCommands.h"
#include "server/chat/SmallTalk.h"

struct ChatFeature {
    ChatFeature(ServerCore &server, int port, Clans &clans)
        : ChatLink(port, server.Players, server.GameLink, server.Companions),
          Conversations(server.World, ChatLink, server.Players, clans, server.WebApi)
    {
        ServeBlocks(server.GameLink, ChatLink, server.Players);
        AddChatCommands(server.Console, server.Companions, Conversations, ChatLink);
        server.World.AddOnce("chat lines", [this] { AddSampleLines(Conversations); });
        TeachChat(server.Companions, Conversations, server.Random);
    }

    ::ChatLink ChatLink;
    ::Conversations Conversations;
};
