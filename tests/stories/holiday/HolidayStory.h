#pragma once

#include "engine/GameTime.h"
#include "screens/holiday/HolidayEventDonationPopup.h"
#include "screens/holiday/HolidayEventGainedExperiencePopup.h"
#include "screens/holiday/HolidayEventGameManager.h"
#include "screens/holiday/HolidayEventPopup.h"
#include "screens/holiday/HolidayEventPurchaseCurrencyPopup.h"
#include "screens/holiday/HolidayEventTopDonorsPopup.h"
#include "state/player/PlayerData.h"
#include "tests/stories/Story.h"
#include "ui/navigation/GameFrame.h"
#include "ui/popups/ConfirmationPopup.h"

/// The player Ann takes part in the sample data's holiday event. The time is ten minutes past the hour, so
/// that no new hour begins during a test, and far from New Year, when the event ends.
class HolidayStory : public Story
{
protected:
    static constexpr int Lantern = 802;

    HolidayStory()
    {
        GameTime::Set(DateTime(2020, 7, 1, 12, 10));
        AddPlayer("Ann");
    }

    /// Finds the player on each call, because a server restart creates a new object.
    Player &Ann() { return *server->Players.Find("Ann"); }
    static std::int64_t Lanterns() { return PlayerData::Instance().Inventory.GetItemAmount(Lantern); }
    HolidayEventPopup &Event() { return Popup<HolidayEventPopup>(); }

    Widget &HeaderButtonOfEvent()
    {
        for (ViewModel &button : dynamic_cast<GameFrame &>(game->stage.layers[0]).header)
            if (auto *manager = dynamic_cast<HolidayEventGameManager *>(&button))
                return manager->button;
        throw std::logic_error("The header has no button for the event");
    }
    void OpenEvent()
    {
        Click(HeaderButtonOfEvent());
        Synchronize();
        AdvanceTime(0.6);
    }
    void Confirm()
    {
        Click(Popup<ConfirmationPopup>().accept);
        Synchronize();
        AdvanceTime(0.3);
    }
    /// Clicks a button that leads to an error message. Closes the message and returns its text.
    std::string ClickAndReadError(const Widget &button)
    {
        Click(button);
        AdvanceTime(0.2);
        const auto message = Message();
        CloseMessage();
        return message;
    }
    static bool Has(const Widget &widget, std::string_view part)
    {
        return widget.Text().find(part) != std::string::npos;
    }
};
