#pragma once

#include <deque>

#include "data/items/Item.h"
#include "ui/Screen.h"

/// How long a gain takes to rise, and then to fade, in seconds.
struct GainAnimationTimes {
    double Movement;
    double FadeOut;
};

/// A place from which gains float up, one after the other.
class ReceivedEntry : public Screen
{
    SCREEN(ReceivedEntry)
    WIDGET(body) ///< its value is how far it has risen, from 0 to 1
    WIDGET(icon)
    WIDGET(amount)
    WIDGET(setback) ///< what is said when nothing was gained

public:
    /// With the one that floats now.
    size_t Waiting() const { return gains.size(); }
    void Discard();

protected:
    /// The pace is asked for before each movement.
    ReceivedEntry(Screen *parent, std::function<GainAnimationTimes()> pace);

    /// `show` fills the widgets when it is the gain's turn.
    void Enqueue(std::function<void()> show);

private:
    Routine<> Play();
    void Reset();

    const std::function<GainAnimationTimes()> pace;
    std::deque<std::function<void()>> gains;
    Routines playing;
};

class ItemReceivedEntry : public ReceivedEntry
{
public:
    ItemReceivedEntry(Screen *parent, std::function<GainAnimationTimes()> pace)
        : ReceivedEntry(parent, std::move(pace))
    {
    }
    void Add(const Item &item, std::int64_t received);
    void AddSetback(std::string_view textKey);
};

class ExperienceReceivedEntry : public ReceivedEntry
{
public:
    ExperienceReceivedEntry(Screen *parent, std::function<GainAnimationTimes()> pace);
    void Add(Skill skill, float experience);
};
