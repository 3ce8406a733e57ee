#pragma once

#include "data/holiday/HolidayEventRules.h"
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

/// Ann takes part in the sample data's event. It is ten past, so that no full hour falls into a story.
class HolidayStory : public Story
{
protected:
    static constexpr int Lantern = 802;

    HolidayStory()
    {
        GameTime::Set(HolidayEventRules::BeginOfHour(GameTime::Now()) + std::chrono::minutes(10));
        AddPlayer("Ann");
    }

    /// Looked up anew, since the server may have been off.
    Player &Ann() { return *server->Players.Find("Ann"); }
    static std::int64_t Lanterns() { return PlayerData::Instance().Inventory.GetItemAmount(Lantern); }
    HolidayEventPopup &Event() { return Popup<HolidayEventPopup>(); }

    Widget &HeaderButtonOfEvent()
    {
        for (Screen &button : dynamic_cast<GameFrame &>(game->stage.layers[0]).header)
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
    /// Presses a button, and answers the message that comes of it.
    std::string Refusal(const Widget &button)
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
