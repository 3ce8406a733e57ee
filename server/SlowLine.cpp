#include "server/SlowLine.h"

#include <algorithm>
#include <deque>

#include "base/Log.h"
#include "engine/Clock.h"

namespace
{
struct Parcel {
    SlowLine::Way Way;
    Guid Client;
    std::function<void()> Deliver;
    double Arrival;
};
std::deque<Parcel> parcels; ///< the next to arrive first

/// The client's last packet.
Guid sender;
double sentAt = -1;

double SecondsLost(SlowLine::Way way, const Guid &client)
{
    if (SlowLine::Loss <= 0)
        return 0;
    if (way == SlowLine::Way::FromClient) {
        const bool isSamePacket = sender == client && sentAt == Clock::Now();
        sender = client;
        sentAt = Clock::Now();
        if (isSamePacket)
            return 0;
    }
    double seconds = 0;
    for (double patience = 0.2; SlowLine::Luck.NextDouble() < SlowLine::Loss; patience *= 2)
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

void SlowLine::DeliverAll()
{
    DeliverUntil(std::numeric_limits<double>::infinity());
}

void SlowLine::Carry(Way way, const Guid &client, std::function<void()> deliver)
{
    const double delay = Delay + SecondsLost(way, client);
    const auto before = std::ranges::find_if(parcels.rbegin(), parcels.rend(), [&](const Parcel &parcel) {
        return parcel.Way == way && parcel.Client == client;
    });
    if (delay <= 0 && before == parcels.rend())
        return deliver();
    // What goes the same way never overtakes, also when the line was slower before.
    const double arrival = std::max(Clock::Now() + delay, before == parcels.rend() ? 0 : before->Arrival);
    parcels.insert(std::ranges::upper_bound(parcels, arrival, {}, &Parcel::Arrival),
                   {way, client, std::move(deliver), arrival});
    StartDetached(DeliverAfter(delay));
}

void SlowLine::Cut(const Guid &client)
{
    std::erase_if(parcels, [&](const Parcel &parcel) { return parcel.Client == client; });
}
