#pragma once

#include "transport/FramedTcpServer.h"
#include "transport/Receiver.h"

/// Handles the frames that the server receives from one client. If the server has a preshared key, the client
/// must send it first.
class ServerSideReceiver : public Receiver<FramedTcpServer>
{
public:
    ServerSideReceiver(FramedTcpServer &owner, const ClientPointer &client, bool needsKey);

private:
    std::string RemoteName() const override { return client->ToString(); }
    bool HasPayload(const FrameMessage &frame) const override;
    bool HandleFrame(const FrameMessage &frame) override;
    void HandleCopiedStream(const StreamReceivedEventArgs &stream) override;
    void HandleResponseError(std::exception_ptr error) override;
    void HandleEnd() override;

    bool HandleKey(const FrameMessage &frame);
    /// Disconnects a client that could not be authenticated. Always returns false, so that HandleFrame can
    /// return the result directly.
    bool RejectClient(const std::string &reason);

    bool needsKey;
};
