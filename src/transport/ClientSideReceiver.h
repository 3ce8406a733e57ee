#pragma once

#include "transport/FramedTcpClient.h"
#include "transport/Receiver.h"

/// Reads what the server sends to a client.
class ClientSideReceiver : public Receiver<FramedTcpClient>
{
public:
    ClientSideReceiver(FramedTcpClient &owner, std::shared_ptr<Connection> connection);

private:
    std::string Peer() const override { return owner.address; }
    bool CarriesPayload(const FrameMessage &frame) const override;
    bool HandleFrame(const FrameMessage &frame) override;
    void HandleCopiedStream(const StreamReceivedEventArgs &stream) override;
    void AnswerFailed(std::exception_ptr error) override;
    void Ended() override;

    /// The server ends the link. Answers false.
    bool EndFor(DisconnectReason reason, Severity severity, const std::string &text);

    DisconnectReason reason = DisconnectReason::Normal;
};
