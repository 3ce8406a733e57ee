#pragma once

#include "screens/player/ReceivedEntry.h"
#include "ui/Rows.h"

/// Animates received items and experience in the header of the visible page. Pauses for a few seconds after
/// the player returns to the game, because many updates arrive then.
class ProgressDrops : public ViewModel
{
    VIEW_MODEL(ProgressDrops)
    CHILD(ItemReceivedEntry, itemEntry, [this] { return GetAnimationTimes(); })
    ROWS(ExperienceReceivedEntry, expEntries)

public:
    explicit ProgressDrops(ViewModel *parent);

private:
    void SetupItemDrop(const Item &item, std::int64_t amount, bool animate);
    void SetupExpDrop(Skill skill, float amount, bool animate);
    void OnRaidLootReceived(int itemId, int amount);
    void PauseFor(double seconds);
    void DiscardAll();

    bool IsPaused() const { return Clock::Now() < pausedUntil; }
    GainAnimationTimes GetAnimationTimes() const;
    ExperienceReceivedEntry &LeastBusyEntry();

    double pausedUntil;
};
