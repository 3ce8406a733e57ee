#pragma once

#include <memory>
#include <string_view>

class FramedTcpClient;

/// The way of a message from its link to its row. It is read on the link's thread and waits for the end of
/// the frame; then all that have arrived run on the main thread, in order.
namespace ReceivedMessages
{
/// Throws JsonError when the text is no message.
void DeserializeMessage(std::shared_ptr<FramedTcpClient> link, std::string_view data);
/// Runs the action where a message would run that came now: behind the others, and not while they are held.
void RunInTurn(std::shared_ptr<FramedTcpClient> link, void (*action)());

/// While a scene is made, its parts cannot take messages yet. They wait until `Release`, and are dropped
/// when their session has ended meanwhile.
void Hold();
void Release();
} // namespace ReceivedMessages
