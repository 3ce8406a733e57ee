#include "server/NetworkSimulation.h"

#include <algorithm>
#include <deque>

#include "base/Log.h"
#include "engine/Clock.h"

namespace
{
struct Packet {
    NetworkSimulation::Direction Direction;
    Guid Client;
    std::function<void()> Deliver;
    double Arrival;
};
std::deque<Packet> packets; ///< sorted by `Arrival`

/// Client and time of the last packet that any client sent.
Guid lastSender;
double lastSendTime = -1;

double GetRetryDelay(NetworkSimulation::Direction direction, const Guid &client)
{
    if (NetworkSimulation::Loss <= 0)
        return 0;
    if (direction == NetworkSimulation::Direction::FromClient) {
        const bool isSamePacket = lastSender == client && lastSendTime == Clock::Now();
        lastSender = client;
        lastSendTime = Clock::Now();
        if (isSamePacket)
            return 0;
    }
    double seconds = 0;
    for (double retryDelay = 0.2; NetworkSimulation::LossRandom.NextDouble() < NetworkSimulation::Loss;
         retryDelay *= 2)
        seconds += retryDelay;
    return seconds;
}

void DeliverUntil(double end)
{
    while (!packets.empty() && packets.front().Arrival <= end) {
        const auto packet = std::move(packets.front());
        packets.pop_front();
        Log::Guard(packet.Deliver);
    }
}

Routine<> DeliverAfter(double seconds)
{
    co_await Clock::Seconds(seconds);
    DeliverUntil(Clock::Now());
}
} // namespace

void NetworkSimulation::DeliverAll()
{
    DeliverUntil(std::numeric_limits<double>::infinity());
}

void NetworkSimulation::Transmit(Direction direction, const Guid &client, std::function<void()> deliver)
{
    const double delay = Delay + GetRetryDelay(direction, client);
    const auto previous = std::ranges::find_if(packets.rbegin(), packets.rend(), [&](const Packet &packet) {
        return packet.Direction == direction && packet.Client == client;
    });
    if (delay <= 0 && previous == packets.rend())
        return deliver();
    // Messages in the same direction never overtake each other, even if the delay was longer before.
    const double arrival = std::max(Clock::Now() + delay, previous == packets.rend() ? 0 : previous->Arrival);
    packets.insert(std::ranges::upper_bound(packets, arrival, {}, &Packet::Arrival),
                   {direction, client, std::move(deliver), arrival});
    StartDetached(DeliverAfter(delay));
}

void NetworkSimulation::Disconnect(const Guid &client)
{
    std::erase_if(packets, [&](const Packet &packet) { return packet.Client == client; });
}
