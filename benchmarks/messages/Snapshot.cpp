// Measures how long it takes to read the sign-in data of a player with a full inventory and a large clan. The
// plain JSON parser is measured for comparison.

#include <benchmark/benchmark.h>

#include <cstdio>

#include "base/Json.h"
#include "benchmarks/ProcessorTime.h"
#include "messages/AccountMessages.h"

namespace
{
// Builds one large sign-in text and times two ways of reading it: the bare Boost parser, and
// ParseJson followed by FromJson. Each round averages many reads of both, and the smallest average
// of each kind is kept and compared.
constexpr int Rounds = 20;
constexpr int Reads = 100;

std::string LargeSnapshot()
{
    LoginDataMessage snapshot;
    snapshot.Username = "Ada";
    JsonArray slots;
    for (int slot = 0; slot < 500; ++slot)
        slots.push_back(JsonObject{{"ItemId", slot}, {"Amount", 1'000'000 + slot}});
    // The inventory is JSON text inside a string member, so the outer parser sees one long string
    // instead of 500 objects.
    snapshot.InventoryJson = WriteJson(slots);

    auto json = ParseJson(ToJson(snapshot));
    auto &members = json.as_object()["Members"].emplace_object();
    // Adds members until the whole text has at least 50,000 bytes, so the last one can exceed the
    // limit slightly. Writing the document again for each check is slow, but happens before the
    // measurement.
    for (int member = 0; WriteJson(json).size() < 50'000; ++member)
        members["Member number " + std::to_string(member)] = {{"Rank", 1},
                                                              {"IsOnline", true},
                                                              {"HasVaultAccess", true},
                                                              {"GameMode", 1},
                                                              {"LogoutTime", "2024-05-01T12:30:00.1234567Z"}};
    return WriteJson(json);
}

template<class Read>
double AverageTime(Read read)
{
    // DoNotOptimize keeps the compiler from removing reads whose results are unused.
    return ProcessorTime([&] {
               for (int i = 0; i < Reads; ++i)
                   benchmark::DoNotOptimize(read());
           }) /
           Reads;
}
} // namespace

int main()
{
    const auto text = LargeSnapshot();
    double parserTime = 1e9, messageTime = 1e9;
    for (int round = 0; round < Rounds; ++round) {
        // Takes the minimum, because interruptions only add time. The initial 1e9 gives way to the
        // first real result.
        parserTime = std::min(parserTime, AverageTime([&] { return boost::json::parse(text); }));
        messageTime =
            std::min(messageTime, AverageTime([&] { return FromJson<LoginDataMessage>(ParseJson(text)); }));
    }
    std::printf("A snapshot of %zu bytes: bare parser %.3f ms, as a message %.3f ms = %.1f times (wanted: 3 "
                "at most)\n",
                text.size(), parserTime, messageTime, messageTime / parserTime);
}
