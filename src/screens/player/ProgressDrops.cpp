/*
 * Turns inventory, skill and raid events into short animations, with one queue for items and three
 * for experience. Ordinary gains are dropped while a pause lasts, whereas raid loot is queued
 * regardless. `pausedUntil` holds the end of the pause as a clock time; leaving or resuming the
 * game moves it and empties the queues.
 */
#include "screens/player/ProgressDrops.h"

#include "data/items/ItemDatabase.h"
#include "engine/Application.h"
#include "engine/FrameDriver.h"
#include "screens/player/LevelUpPopup.h"
#include "session/NetworkClient.h"
#include "state/player/PlayerData.h"
#include "state/raids/RaidManager.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/popups/OpenPopup.h"

namespace
{
constexpr double PauseSeconds = 10;
constexpr int ExperienceEntries = 3;
} // namespace

// Starts paused: if created at clock time 100, it ignores ordinary gains until 110.
ProgressDrops::ProgressDrops(ViewModel *parent) : ViewModel(parent), pausedUntil(Clock::Now() + PauseSeconds)
{
    for (int i = 0; i < ExperienceEntries; ++i)
        expEntries.Add([this] { return GetAnimationTimes(); });

    WhileActive(PlayerInventory::OnItemReceived, std::bind_front(&ProgressDrops::SetupItemDrop, this));
    WhileActive(PlayerSkills::OnExperienceGained, std::bind_front(&ProgressDrops::SetupExpDrop, this));
    WhileActive(NetworkClient::OnRaidAddLootToVault,
                [this](int itemId, int amount, auto &&...) { OnRaidLootReceived(itemId, amount); });
    // An id without an item also reaches `OnRaidLootReceived`, which then shows nothing.
    WhileActive(NetworkClient::OnRaidAddAndRemoveItemFromVault, [this](int itemId, int amount, auto &&...) {
        const auto *item = ItemDatabase::FindItem(itemId);
        if (item && RaidManager::Instance().ItemWillBeConsumed(*item))
            Log::Info("No progress drop for: " + item->Name);
        else
            OnRaidLootReceived(itemId, amount);
    });
    WhileActive(NetworkClient::OnDisconnectedFromServer, [this](const std::string &) { DiscardAll(); });
    // Zero lies in the past, so a change of tab ends the pause early, even an unlimited one.
    WhileActive(NavigationManager::OnTabChanged, [this] { pausedUntil = 0; });
    // Infinity keeps `IsPaused` true until another call replaces it. On return, a pause of ten
    // seconds does so.
    WhileActive(Application::OnApplicationPause, [this](bool paused) {
        PauseFor(paused ? std::numeric_limits<double>::infinity() : PauseSeconds);
    });
    WhileActive(FrameDriver::OnResumedFromSleep, [this](double seconds) {
        if (seconds > PauseSeconds) // After a shorter pause, the program was probably just busy.
            PauseFor(PauseSeconds);
    });
    WhileActive(PlayerSkills::OnLevelsGained, [](Skill skill, int previous, int next) {
        Popups::Open<LevelUpPopup>(skill, previous, next);
    });
}

void ProgressDrops::SetupItemDrop(const Item &item, std::int64_t amount, bool animate)
{
    if (animate && !IsPaused())
        itemEntry.Add(item, amount);
}

void ProgressDrops::SetupExpDrop(Skill skill, float amount, bool animate)
{
    if (animate && !IsPaused())
        LeastBusyEntry().Add(skill, amount);
}

void ProgressDrops::OnRaidLootReceived(int itemId, int amount)
{
    if (const auto *item = ItemDatabase::FindItem(itemId))
        itemEntry.Add(*item, amount);
}

// Replaces the earlier end of the pause, even if that was later. Empties the queues too, so that
// no gain from before the pause plays afterwards.
void ProgressDrops::PauseFor(double seconds)
{
    DiscardAll();
    pausedUntil = Clock::Now() + seconds;
}

void ProgressDrops::DiscardAll()
{
    itemEntry.Discard();
    for (auto &entry : expEntries)
        entry.Discard();
}

/// Returns the durations of the animation for a received item. They are shorter if many items are waiting to
/// be shown.
GainAnimationTimes ProgressDrops::GetAnimationTimes() const
{
    // Includes the item being shown but ignores the experience queues, so a rush of items speeds
    // up experience as well. With 7 items, one takes 0.15 + 0.33 = 0.48 seconds instead of 1.65.
    const auto waiting = itemEntry.QueueLength();
    if (waiting < 2)
        return {0.4, 1.25};
    if (waiting < 5)
        return {0.25, 0.75};
    if (waiting < 10)
        return {0.15, 0.33};
    if (waiting < 20)
        return {0.075, 0.15};
    return {0.05, 0.1};
}

/// Returns the first idle entry, or the one with the fewest gains in its queue.
ExperienceReceivedEntry &ProgressDrops::LeastBusyEntry()
{
    auto *leastBusy = &expEntries[0];
    for (auto &entry : expEntries) {
        if (entry.QueueLength() == 0)
            return entry;
        // With `<=`, the last of equal queues wins: lengths 2, 1, 1 give the third entry.
        if (entry.QueueLength() <= leastBusy->QueueLength())
            leastBusy = &entry;
    }
    return *leastBusy;
}
