/*
 * Plays queued gains one at a time in a coroutine. `Add` wraps the filling of the widgets in a
 * callback, `Enqueue` stores it, and `Play` runs it when its turn comes. The gain on display stays
 * at the front of the queue until it has faded.
 */
#include "screens/player/ReceivedEntry.h"

#include "base/DecimalExtensions.h"
#include "base/NumberFormat.h"
#include "data/skilling/SkillManager.h"
#include "ui/look/ItemAppearance.h"

ReceivedEntry::ReceivedEntry(ViewModel *parent, std::function<GainAnimationTimes()> getAnimationTimes)
    : ViewModel(parent), getAnimationTimes(std::move(getAnimationTimes))
{
    Reset();
}

// Stopping `Play` matters as much as clearing: if it resumed later, it would pop from an empty
// queue.
void ReceivedEntry::Discard()
{
    playing.StopAll();
    gains.clear();
    Reset();
}

void ReceivedEntry::Enqueue(std::function<void()> show)
{
    gains.push_back(std::move(show));
    // A size of 1 means that the queue was empty, so no `Play` is running. A second one would
    // animate the same widgets.
    if (gains.size() == 1)
        playing.Start(Play());
}

Routine<> ReceivedEntry::Play()
{
    for (; !gains.empty(); gains.pop_front()) {
        gains.front()();
        content.SetVisible(true);
        const double rise = getAnimationTimes().Movement;
        content.SetValue(1, rise);
        co_await Clock::Seconds(rise);
        // Asked again, because gains that arrived during the rise can shorten the fade.
        const double fade = getAnimationTimes().FadeOut;
        content.SetAlpha(0, fade);
        co_await Clock::Seconds(fade);
        Reset();
    }
}

void ReceivedEntry::Reset()
{
    content.SetVisible(false);
    content.SetAlpha(1);
    content.SetValue(0);
}

void ItemReceivedEntry::Add(const Item &item, std::int64_t received)
{
    // Captures the item by reference, so it must outlive its wait in the queue.
    Enqueue([this, &item, received] {
        ItemAppearance::ShowIcon(icon, item);
        amount.SetText(DecimalExtensions::ToKMB(received));
    });
}

ExperienceReceivedEntry::ExperienceReceivedEntry(ViewModel *parent,
                                                 std::function<GainAnimationTimes()> getAnimationTimes)
    : ReceivedEntry(parent, std::move(getAnimationTimes))
{
    icon.SetColor("info");
    amount.SetColor("info");
}

void ExperienceReceivedEntry::Add(Skill skill, float experience)
{
    Enqueue([this, skill, experience] {
        icon.SetIcon(SkillManager::GetIconName(skill));
        amount.SetText(NumberFormat::Plain(experience));
    });
}
