#pragma once

#include <functional>
#include <utility>

#include "base/Guid.h"
#include "base/Random.h"

/// What is on its way between this process's practice server and its clients, in both directions. It arrives
/// at once, unless a test or the console lets the line take its time, by the frame clock. The order stays.
namespace NetworkSimulation
{
/// Seconds that whatever is sent from now on takes, each way. An infinite delay holds it back.
inline double Delay = 0;
/// How many of all packets are lost, such as 0.25. Each is sent again until it arrives, and what follows
/// waits for it. What a client sends in one frame goes in one packet.
inline double Loss = 0;
/// Decides which.
inline Random LossRandom;

/// Delivers at once all that is on its way.
void DeliverAll();
/// While one of these lives, the line is quick, and has delivered all that was on its way.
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

// For the ports:

enum class Direction { FromClient, ToClient };
void Transmit(Direction way, const Guid &client, std::function<void()> deliver);
/// The client's line is cut: what is on its way to him or from him is lost.
void Disconnect(const Guid &client);
} // namespace NetworkSimulation
