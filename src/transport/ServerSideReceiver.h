#pragma once

#include "transport/FramedTcpServer.h"
#include "transport/Receiver.h"

/// Handles the frames that the server receives from one client. If the server has a preshared key, the client
/// must send it first.
class ServerSideReceiver : public Receiver<FramedTcpServer>
{
public:
    ServerSideReceiver(FramedTcpServer &owner, const ClientPointer &client, bool owesKey);

private:
    std::string Peer() const override { return client->ToString(); }
    bool CarriesPayload(const FrameMessage &frame) const override;
    bool HandleFrame(const FrameMessage &frame) override;
    void HandleCopiedStream(const StreamReceivedEventArgs &stream) override;
    void AnswerFailed(std::exception_ptr error) override;
    void Ended() override;

    bool HandleKey(const FrameMessage &frame);
    /// Disconnects the client because of failed authentication. Always returns false, so that handlers can
    /// return its result.
    bool Refuse(const std::string &why);

    bool owesKey;
};
