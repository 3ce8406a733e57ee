#include "transport/ServerSideReceiver.h"

namespace
{
std::string_view Trimmed(std::string_view text)
{
    constexpr auto blanks = " \t\r\n\v\f";
    text.remove_prefix(std::min(text.find_first_not_of(blanks), text.size()));
    return text.substr(0, text.find_last_not_of(blanks) + 1);
}
} // namespace

ServerSideReceiver::ServerSideReceiver(FramedTcpServer &owner, const ClientPointer &client, bool needsKey)
    : Receiver(owner, client->connection, client), needsKey(needsKey)
{
}

bool ServerSideReceiver::HasPayload(const FrameMessage &frame) const
{
    return !needsKey && frame.Status != MessageStatus::Removed && frame.Status != MessageStatus::Shutdown;
}

bool ServerSideReceiver::HandleFrame(const FrameMessage &frame)
{
    if (needsKey)
        return HandleKey(frame);
    if (frame.Status == MessageStatus::Removed) {
        owner.Log(Severity::Debug, "sent disconnect notice to " + RemoteName());
        return false;
    }
    if (frame.Status == MessageStatus::Shutdown) {
        owner.Log(Severity::Debug, "client " + RemoteName() + " is disconnecting");
        return false;
    }
    if (client->serverStop.stop_requested())
        throw CancelledError();
    return HandleData(frame);
}

bool ServerSideReceiver::HandleKey(const FrameMessage &frame)
{
    owner.Log(Severity::Debug, "message received from unauthenticated endpoint " + RemoteName());
    const auto &key = frame.PresharedKey();
    if (frame.Status != MessageStatus::AuthRequested || !key)
        return RejectClient("no authentication material for ");
    if (Trimmed({key->data(), key->size()}) != Trimmed(owner.Settings.PresharedKey.Get()))
        return RejectClient("declined authentication for ");

    owner.Log(Severity::Debug, "accepted authentication for " + RemoteName());
    needsKey = false;
    owner.Raise(owner.Events.AuthenticationSucceeded, {client});
    // The protocol sends only the length of this text, not the text itself.
    auto success = FrameMessageBuilder::ConstructNew("Authentication successful", {});
    success.Status = MessageStatus::AuthSuccess;
    owner.Write(client, success, {}, Connection::NoticeTimeout);
    return true;
}

bool ServerSideReceiver::RejectClient(const std::string &reason)
{
    owner.Log(Severity::Warn, reason + RemoteName());
    owner.CloseClient(client, MessageStatus::AuthFailure, true);
    return false;
}

void ServerSideReceiver::HandleCopiedStream(const StreamReceivedEventArgs &stream)
{
    owner.Raise(owner.Events.StreamReceived, stream);
}

void ServerSideReceiver::HandleResponseError(std::exception_ptr error)
{
    owner.HandleWriteError(client, error);
}

void ServerSideReceiver::HandleEnd()
{
    // Raises the event before the client is removed, so that handlers can still find it in the list of
    // clients. If the server itself has disconnected the client, the client is already removed.
    owner.Raise(owner.Events.ClientDisconnected, {client, connection->CloseReason});
    owner.RemoveClient(client);
    owner.Log(Severity::Debug, "client " + RemoteName() + " disconnected");
}
