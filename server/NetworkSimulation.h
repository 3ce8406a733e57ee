#pragma once

#include <functional>
#include <utility>

#include "base/Guid.h"
#include "base/Random.h"

/// Simulates delay and packet loss between the server and its clients, in both directions. Messages arrive
/// immediately unless a test or the console sets a delay. They always arrive in order.
namespace NetworkSimulation
{
/// Delay in seconds for each message sent from now on, in both directions. An infinite delay holds the
/// messages back until `DeliverAll`.
inline double Delay = 0;
/// Share of packets that are lost, such as 0.25. A lost packet is sent again until it arrives, and later
/// packets wait for it. Everything that a client sends in one frame is one packet.
inline double Loss = 0;
/// Random numbers that decide which packets are lost.
inline Random LossRandom;

/// Delivers all messages in flight immediately.
void DeliverAll();
/// Turns off delay and loss as long as the object exists. First delivers all messages in flight.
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
