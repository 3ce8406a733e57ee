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

ServerSideReceiver::ServerSideReceiver(FramedTcpServer &owner, const ClientPointer &client, bool owesKey)
    : Receiver(owner, client->connection, client), owesKey(owesKey)
{
}

bool ServerSideReceiver::CarriesPayload(const FrameMessage &frame) const
{
    return !owesKey && frame.Status != MessageStatus::Removed && frame.Status != MessageStatus::Shutdown;
}

bool ServerSideReceiver::HandleFrame(const FrameMessage &frame)
{
    if (owesKey)
        return HandleKey(frame);
    if (frame.Status == MessageStatus::Removed) {
        owner.Log(Severity::Debug, "sent disconnect notice to " + Peer());
        return false;
    }
    if (frame.Status == MessageStatus::Shutdown) {
        owner.Log(Severity::Debug, "client " + Peer() + " is disconnecting");
        return false;
    }
    if (client->served.stop_requested())
        throw CancelledError();
    return HandleData(frame);
}

bool ServerSideReceiver::HandleKey(const FrameMessage &frame)
{
    owner.Log(Severity::Debug, "message received from unauthenticated endpoint " + Peer());
    const auto &key = frame.PresharedKey();
    if (frame.Status != MessageStatus::AuthRequested || !key)
        return Refuse("no authentication material for ");
    if (Trimmed({key->data(), key->size()}) != Trimmed(owner.Settings.PresharedKey.Get()))
        return Refuse("declined authentication for ");

    owner.Log(Severity::Debug, "accepted authentication for " + Peer());
    owesKey = false;
    owner.Raise(owner.Events.AuthenticationSucceeded, {client});
    // The payload is not sent, although the header contains its length. Clients expect exactly that.
    auto success = FrameMessageBuilder::ConstructNew("Authentication successful", {});
    success.Status = MessageStatus::AuthSuccess;
    owner.Write(client, success, {}, Connection::NoticeLimit);
    return true;
}

bool ServerSideReceiver::Refuse(const std::string &why)
{
    owner.Log(Severity::Warn, why + Peer());
    owner.End(client, MessageStatus::AuthFailure, true);
    return false;
}

void ServerSideReceiver::HandleCopiedStream(const StreamReceivedEventArgs &stream)
{
    owner.Raise(owner.Events.StreamReceived, stream);
}

void ServerSideReceiver::AnswerFailed(std::exception_ptr error)
{
    owner.WriteFailed(client, error);
}

void ServerSideReceiver::Ended()
{
    // Raised before the client is removed, so that handlers can still look it up. If the server has
    // disconnected the client, it is already removed.
    owner.Raise(owner.Events.ClientDisconnected, {client, connection->EndedFor});
    owner.Release(client);
    owner.Log(Severity::Debug, "client " + Peer() + " disconnected");
}
