#pragma once

#include <gtest/gtest.h>

#include <sstream>

#include "engine/LocalizationManager.h"
#include "state/account/Achievements.h"
#include "tests/SampleItems.h"
#include "tests/Texts.h"
#include "tests/state/SignedInPlayer.h"
#include "ui/popups/SoftPopupManager.h"

using namespace SampleItems;
using ItemDatabase::GetItem;
using LocalizationManager::GetLocalizedValue;

/// Base class for tests with a signed-in player. A test can change `sample` before it signs in. Events to
/// which a test subscribes are recorded as text.
class PlayerTest : public testing::Test
{
protected:
    PlayerTest() { UseEnglish(); }

    PlayerData &SignIn() { return SignIn(Snapshot(sample)); }
    PlayerData &SignIn(const LoginDataMessage &snapshot)
    {
        game.reset();
        game.emplace(snapshot);
        toasts.SetActive(true);
        TakeEvents();
        return game->player;
    }

    /// Fills the inventory of `sample` with different items, except for `slotsToLeave` slots.
    void FillSample(int slotsToLeave = 0)
    {
        for (const auto &[id, item] : ItemDatabase::ItemList)
            if (item->EquipmentSlot == EquipmentSlot::None && id != Gold && !sample.Inventory.Contains(id) &&
                !sample.Inventory.IsFull(44 - slotsToLeave))
                sample.AddItem(id, 1);
    }

    template<class... Args>
    void RecordEvents(std::string name, Event<Args...> &event)
    {
        subscriptions.push_back(event.Subscribe([this, name](Args... args) {
            recordedEvents << (recordedEvents.view().empty() ? "" : ", ") << name;
            (Write(args), ...);
        }));
    }
    /// Returns the recorded events with their arguments, such as `received copper_ore 5 1, updated`, and
    /// clears them.
    std::string TakeEvents() { return std::exchange(recordedEvents, {}).str(); }

    std::vector<std::string> Toasts()
    {
        std::vector<std::string> texts;
        for (const auto &toast : toasts.activeMessages)
            texts.push_back(toast.message.Text());
        return texts;
    }

    Player sample = SamplePlayer();
    SoftPopupManager toasts;
    std::optional<SignedInPlayer> game;

private:
    void Write(const Item &item) { Write(item.Name); }
    void Write(const Item *item) { Write(item ? item->Name : "nothing"); }
    void Write(const JobTask &task) { Write(task.Name); }
    template<class Value>
    void Write(const Value &value)
    {
        if constexpr (std::is_enum_v<Value>)
            recordedEvents << ' ' << EnumName(value);
        else
            recordedEvents << ' ' << value;
    }

    std::ostringstream recordedEvents;
    std::vector<Subscription> subscriptions;
};
