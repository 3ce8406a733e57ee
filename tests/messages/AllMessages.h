#pragma once

#include <map>
#include <string>

#include "messages/NetworkMessage.h"

/// One kind of message, to be read and written without knowing its struct.
struct AnyKind {
    int Number;
    std::string (*Rewrite)(const Json &json); ///< reads the message and writes it again
};

/// Every message of both links, by name.
const std::map<std::string, AnyKind> &AllMessages();
