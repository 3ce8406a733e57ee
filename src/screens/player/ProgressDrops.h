#pragma once

#include "screens/player/ReceivedEntry.h"
#include "ui/Rows.h"

/// Lets what the player gains float up in the place that the page in sight has for it: items one at a time,
/// experience side by side. It keeps quiet for a while after he comes back, when gains are only catching up.
class ProgressDrops : public Screen
{
    SCREEN(ProgressDrops)
    CHILD(ItemReceivedEntry, itemEntry, [this] { return Pace(); })
    ROWS(ExperienceReceivedEntry, expEntries)

public:
    explicit ProgressDrops(Screen *parent);

private:
    void SetupItemDrop(const Item &item, std::int64_t amount, bool animate);
    void OnPlunderFailed();
    void SetupExpDrop(Skill skill, float amount, bool animate);
    void OnRaidLootReceived(int itemId, int amount);
    void KeepQuiet(double seconds);
    void DiscardAll();

    bool IsQuiet() const { return Clock::Now() < quietUntil; }
    GainAnimationTimes Pace() const;
    ExperienceReceivedEntry &LeastBusyEntry();

    double quietUntil;
};
