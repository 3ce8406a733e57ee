#include "server/SlowLine.h"

#include <deque>

#include "base/Log.h"
#include "engine/Clock.h"

namespace
{
struct Parcel {
    Guid Client;
    std::function<void()> Deliver;
    double Arrival;
};
std::deque<Parcel> parcels;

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

void SlowLine::Carry(const Guid &client, std::function<void()> deliver)
{
    if (Delay <= 0 && parcels.empty())
        return deliver();
    const double arrival = Clock::Now() + Delay;
    // Nothing overtakes what was sent when the line was slower.
    parcels.push_back(
        {client, std::move(deliver), parcels.empty() ? arrival : std::max(arrival, parcels.back().Arrival)});
    StartDetached(DeliverAfter(Delay));
}

void SlowLine::Cut(const Guid &client)
{
    std::erase_if(parcels, [&](const Parcel &parcel) { return parcel.Client == client; });
}
