#pragma once

#include "transport/FramedTcpClient.h"
#include "transport/Receiver.h"

/// Handles the frames that a client receives from the server.
class ClientSideReceiver : public Receiver<FramedTcpClient>
{
public:
    ClientSideReceiver(FramedTcpClient &owner, std::shared_ptr<Connection> connection);

private:
    std::string RemoteName() const override { return owner.address; }
    bool HasPayload(const FrameMessage &frame) const override;
    bool HandleFrame(const FrameMessage &frame) override;
    void HandleCopiedStream(const StreamReceivedEventArgs &stream) override;
    void HandleResponseError(std::exception_ptr error) override;
    void HandleEnd() override;

    /// Logs that the server has closed the connection, and stores the reason for the ServerDisconnected
    /// event. Always returns false, so that HandleFrame can return the result directly.
    bool EndConnection(DisconnectReason reason, Severity severity, const std::string &text);

    DisconnectReason reason = DisconnectReason::Normal;
};
