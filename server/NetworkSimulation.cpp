#include "server/NetworkSimulation.h"

#include <algorithm>
#include <deque>

#include "base/Log.h"
#include "engine/Clock.h"

namespace
{
struct Parcel {
    NetworkSimulation::Direction Direction;
    Guid Client;
    std::function<void()> Deliver;
    double Arrival;
};
std::deque<Parcel> parcels; ///< in the order of their arrival

/// The last packet that any client sent.
Guid sender;
double sentAt = -1;

double SecondsLost(NetworkSimulation::Direction way, const Guid &client)
{
    if (NetworkSimulation::Loss <= 0)
        return 0;
    if (way == NetworkSimulation::Direction::FromClient) {
        const bool isSamePacket = sender == client && sentAt == Clock::Now();
        sender = client;
        sentAt = Clock::Now();
        if (isSamePacket)
            return 0;
    }
    double seconds = 0;
    for (double patience = 0.2; NetworkSimulation::LossRandom.NextDouble() < NetworkSimulation::Loss;
         patience *= 2)
        seconds += patience;
    return seconds;
}

void DeliverUntil(double end)
{
    while (!parcels.empty() && parcels.front().Arrival <= end) {
        const auto parcel = std::move(parcels.front());
        parcels.pop_front();
        Log::Guard(parcel.Deliver);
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

void NetworkSimulation::Transmit(Direction way, const Guid &client, std::function<void()> deliver)
{
    const double delay = Delay + SecondsLost(way, client);
    const auto before = std::ranges::find_if(parcels.rbegin(), parcels.rend(), [&](const Parcel &parcel) {
        return parcel.Direction == way && parcel.Client == client;
    });
    if (delay <= 0 && before == parcels.rend())
        return deliver();
    // Messages in the same direction never overtake each other, even if the delay was longer before.
    const double arrival = std::max(Clock::Now() + delay, before == parcels.rend() ? 0 : before->Arrival);
    parcels.insert(std::ranges::upper_bound(parcels, arrival, {}, &Parcel::Arrival),
                   {way, client, std::move(deliver), arrival});
    StartDetached(DeliverAfter(delay));
}

void NetworkSimulation::Disconnect(const Guid &client)
{
    std::erase_if(parcels, [&](const Parcel &parcel) { return parcel.Client == client; });
}
