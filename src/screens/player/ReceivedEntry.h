#pragma once

#include <deque>

#include "data/items/Item.h"
#include "ui/ViewModel.h"

/// The durations of the animation for a received item or experience, in seconds.
struct GainAnimationTimes {
    double Movement;
    double FadeOut;
};

/// Shows received items or experience one after the other. Each gain rises and then fades out.
class ReceivedEntry : public ViewModel
{
    VIEW_MODEL(ReceivedEntry)
    WIDGET(content) ///< Contains the widgets below. Floats upwards while its `value` goes from 0 to 1.
    WIDGET(icon)
    WIDGET(amount)

public:
    /// Returns the number of gains in the queue, including the one that is shown now.
    size_t QueueLength() const { return gains.size(); }
    void Discard();

protected:
    /// `getAnimationTimes` is called before each animation, because the times depend on the number of waiting
    /// items.
    ReceivedEntry(ViewModel *parent, std::function<GainAnimationTimes()> getAnimationTimes);

    /// Adds a gain, such as received experience, to the queue. Calls `show` to fill the widgets when all
    /// earlier gains have been shown.
    void Enqueue(std::function<void()> show);

private:
    Routine<> Play();
    void Reset();

    const std::function<GainAnimationTimes()> getAnimationTimes;
    std::deque<std::function<void()>> gains;
    Routines playing;
};

class ItemReceivedEntry : public ReceivedEntry
{
public:
    ItemReceivedEntry(ViewModel *parent, std::function<GainAnimationTimes()> getAnimationTimes)
        : ReceivedEntry(parent, std::move(getAnimationTimes))
    {
    }
    void Add(const Item &item, std::int64_t received);
};

class ExperienceReceivedEntry : public ReceivedEntry
{
public:
    ExperienceReceivedEntry(ViewModel *parent, std::function<GainAnimationTimes()> getAnimationTimes);
    void Add(Skill skill, float experience);
};
