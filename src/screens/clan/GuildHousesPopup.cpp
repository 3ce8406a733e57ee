/*
 * Lists the houses and swaps places with the house details: opening the details hides the list,
 * hiding them brings it back, and buying a house closes the list.
 */
#include "screens/clan/GuildHousesPopup.h"

#include "data/clan/HouseDatabase.h"
#include "screens/clan/HouseInfoPopup.h"
#include "state/clan/ClanVault.h"
#include "state/clan/GuildManager.h"
#include "ui/popups/HardPopup.h"

GuildHousesPopup::GuildHousesPopup()
{
    WhileActive(OnOpenPopup, [this](HardPopup popup) { OnAnotherPopupOpened(popup); });
    // Only a list that made way for the details returns. One that was not open stays hidden.
    WhileActive(HouseInfoPopup::OnHide, [this] {
        if (IsTemporarilyHidden())
            Show();
    });
    WhileActive(HouseInfoPopup::OnPurchaseHouse, [this] { Close(); });
    KeepFresh([this] { Refresh(); }, GuildManager::OnGuildDetailsChanged);
}

void GuildHousesPopup::Setup()
{
    Refresh();
    Show();
    ClanVault::Instance().RequestItems(); // the details show which items are missing in the vault
}

void GuildHousesPopup::Refresh()
{
    houses.Fill(HouseDatabase::GuildHouseList,
                [](GuildHouseEntry &entry, const House *house) { entry.Setup(*house); });
}

void GuildHousesPopup::OnAnotherPopupOpened(HardPopup popup)
{
    // Other popups do not hide the list.
    if (popup == HardPopup::HouseInfoPopup)
        TemporarilyHide();
}
