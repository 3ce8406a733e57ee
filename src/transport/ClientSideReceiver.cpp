#include "transport/ClientSideReceiver.h"

ClientSideReceiver::ClientSideReceiver(FramedTcpClient &owner, std::shared_ptr<Connection> connection)
    : Receiver(owner, std::move(connection), nullptr)
{
}

bool ClientSideReceiver::HasPayload(const FrameMessage &frame) const
{
    switch (frame.Status) {
    case MessageStatus::AuthRequired:
    case MessageStatus::AuthSuccess:
    case MessageStatus::AuthFailure:
    case MessageStatus::Removed:
    case MessageStatus::Shutdown:
    case MessageStatus::Timeout:
        return false;
    default:
        return true;
    }
}

bool ClientSideReceiver::HandleFrame(const FrameMessage &frame)
{
    switch (frame.Status) {
    case MessageStatus::Removed:
        return EndConnection(DisconnectReason::Removed, Severity::Info,
                             "disconnect due to server-side removal");
    case MessageStatus::Shutdown:
        return EndConnection(DisconnectReason::Shutdown, Severity::Info, "disconnect due to server shutdown");
    case MessageStatus::Timeout:
        return EndConnection(DisconnectReason::Timeout, Severity::Info, "disconnect due to timeout");
    case MessageStatus::AuthFailure:
        RunInParallel([this] { owner.Raise(owner.Events.AuthenticationFailure, {}); });
        return EndConnection(DisconnectReason::AuthFailure, Severity::Error, "authentication failed");
    case MessageStatus::AuthSuccess:
        owner.Log(Severity::Debug, "authentication successful");
        RunInParallel([this] { owner.Raise(owner.Events.AuthenticationSucceeded, {}); });
        return true;
    case MessageStatus::AuthRequired:
        owner.Log(Severity::Info,
                  "authentication required by server; please authenticate using pre-shared key");
        if (const auto key = owner.Callbacks.HandleAuthenticationRequested(); !key.empty())
            owner.Authenticate(key);
        return true;
    default:
        if (!HandleData(frame))
            return false;
        if (!connection->IsOpen())
            owner.Log(Severity::Debug, "disconnect detected");
        return true;
    }
}

bool ClientSideReceiver::EndConnection(DisconnectReason reason, Severity severity, const std::string &text)
{
    this->reason = reason;
    owner.Log(severity, text);
    return false;
}

void ClientSideReceiver::HandleCopiedStream(const StreamReceivedEventArgs &stream)
{
    RunInParallel([this, stream] { owner.Raise(owner.Events.StreamReceived, stream); });
}

void ClientSideReceiver::HandleResponseError(std::exception_ptr error)
{
    owner.DisposeAfterError(connection, error, FramedTcpClient::SendMode::Blocking);
}

void ClientSideReceiver::HandleEnd()
{
    connection->Close();
    if (connection->CloseReason == DisconnectReason::Timeout)
        reason = DisconnectReason::Timeout;
    owner.Log(Severity::Debug, "data receiver terminated for " + RemoteName());
    owner.Raise(owner.Events.ServerDisconnected, {{}, reason});
}
