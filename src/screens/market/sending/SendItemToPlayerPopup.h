#pragma once

#include "screens/market/sending/PlayerNameEntry.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"
#include "ui/widgets/AmountPicker.h"

struct Item;

/// Sends an amount of an item, or gold, to another player.
class SendItemToPlayerPopup : public BaseHardPopup
{
    VIEW_MODEL(SendItemToPlayerPopup)
    WIDGET(title)
    WIDGET(picture)
    CONTROL(AmountPicker, amount)
    CONTROL(TextField, username)
    WIDGET(removePlayer) ///< Removes the typed name from the saved recipients.
    WIDGET(send)
    ROWS(PlayerNameEntry, previousPlayers)
    ROWS(PlayerNameEntry, suggestions)

public:
    SendItemToPlayerPopup();

    void Setup(int itemId, int itemAmount);
    void OnSendButtonPressed();
    void OnRemovePlayerButtonPressed();

private:
    void ShowTitle();
    void ShowNames();
    void OnNameChanged();
    void RemoveSavedPlayer(const std::string &name);
    void OnInventoryUpdated();

    const Item *item = nullptr;
};
