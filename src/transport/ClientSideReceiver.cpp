#include "transport/ClientSideReceiver.h"

ClientSideReceiver::ClientSideReceiver(FramedTcpClient &owner, std::shared_ptr<Connection> connection)
    : Receiver(owner, std::move(connection), nullptr)
{
}

bool ClientSideReceiver::CarriesPayload(const FrameMessage &frame) const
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
        return EndFor(DisconnectReason::Removed, Severity::Info, "disconnect due to server-side removal");
    case MessageStatus::Shutdown:
        return EndFor(DisconnectReason::Shutdown, Severity::Info, "disconnect due to server shutdown");
    case MessageStatus::Timeout:
        return EndFor(DisconnectReason::Timeout, Severity::Info, "disconnect due to timeout");
    case MessageStatus::AuthFailure:
        RunAside([this] { owner.Raise(owner.Events.AuthenticationFailure, {}); });
        return EndFor(DisconnectReason::AuthFailure, Severity::Error, "authentication failed");
    case MessageStatus::AuthSuccess:
        owner.Log(Severity::Debug, "authentication successful");
        RunAside([this] { owner.Raise(owner.Events.AuthenticationSucceeded, {}); });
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

bool ClientSideReceiver::EndFor(DisconnectReason reason, Severity severity, const std::string &text)
{
    this->reason = reason;
    owner.Log(severity, text);
    return false;
}

void ClientSideReceiver::HandleCopiedStream(const StreamReceivedEventArgs &stream)
{
    RunAside([this, stream] { owner.Raise(owner.Events.StreamReceived, stream); });
}

void ClientSideReceiver::AnswerFailed(std::exception_ptr error)
{
    owner.GiveUp(connection, error, FramedTcpClient::Sending::Blocking);
}

void ClientSideReceiver::Ended()
{
    connection->Close();
    if (connection->EndedFor == DisconnectReason::Timeout)
        reason = DisconnectReason::Timeout;
    owner.Log(Severity::Debug, "data receiver terminated for " + Peer());
    owner.Raise(owner.Events.ServerDisconnected, {{}, reason});
}
