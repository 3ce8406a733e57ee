#pragma once

#include <map>
#include <string>

#include "messages/NetworkMessage.h"

/// A message type that can be read and written without knowing its struct.
struct AnyMessageType {
    int Number;
    std::string (*Rewrite)(const Json &json); ///< parses a message and returns it as JSON again
};

/// All messages to and from the game server and the chat server, by name.
const std::map<std::string, AnyMessageType> &AllMessages();
