#pragma once

#include "transport/FramedTcpServer.h"
#include "transport/Receiver.h"

/// Reads what one client sends to the server, beginning with its key when the server has asked for one.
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
    /// Answers false.
    bool Refuse(const std::string &why);

    bool owesKey;
};
