#pragma once

#include <functional>
#include <utility>

#include "base/Guid.h"
#include "base/Random.h"

/// Simulates delay and packet loss between the practice server and its clients, in both directions. Messages
/// arrive immediately unless a test or the console sets a delay, which runs on the frame clock. They always
/// arrive in order.
namespace NetworkSimulation
{
/// Seconds in each direction, for messages sent from now on. An infinite delay holds them back until
/// `DeliverAll`.
inline double Delay = 0;
/// Share of the packets that are lost, such as 0.25. A lost packet is sent again until it arrives, and the
/// following ones wait for it. Everything that a client sends in one frame is one packet.
inline double Loss = 0;
/// Decides which packets are lost.
inline Random LossRandom;

/// Delivers all messages in flight immediately.
void DeliverAll();
/// Turns off delay and loss during its lifetime. Delivers all messages in flight first.
class WithoutDelay
{
public:
    WithoutDelay() { DeliverAll(); }
    WithoutDelay(const WithoutDelay &) = delete;
    ~WithoutDelay()
    {
        Delay = delayBefore;
        Loss = lossBefore;
    }

private:
    const double delayBefore = std::exchange(Delay, 0), lossBefore = std::exchange(Loss, 0);
};

// Called by `ClientConnections`:

enum class Direction { FromClient, ToClient };
void Transmit(Direction direction, const Guid &client, std::function<void()> deliver);
/// Discards all messages in flight from and to the client, because its connection is lost.
void Disconnect(const Guid &client);
} // namespace NetworkSimulation
