/*
 * Fills a row for one house and opens its details on a click. `Setup` has to run before a click is
 * possible, because the handler dereferences `house`.
 */
#include "screens/clan/GuildHouseEntry.h"

#include "data/clan/HouseDatabase.h"
#include "screens/clan/HouseInfoPopup.h"
#include "screens/clan/HouseTexts.h"
#include "state/clan/GuildManager.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

GuildHouseEntry::GuildHouseEntry(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(button.OnClick, [this] { Popups::Prepare<HouseInfoPopup>().Initialize(*house); });
}

void GuildHouseEntry::Setup(const House &house)
{
    this->house = &house;
    const auto *guild = GuildManager::FindOurGuild();
    const bool isViewable = guild && guild->HouseIsViewable(&house);
    button.SetMarkup(Markup::Localized(house.Name));
    button.SetInteractable(isViewable);
    locked.SetVisible(!isViewable);
    // Compares addresses, so `house` must be the same object that the clan's `House` returns, not
    // a copy of it.
    owned.SetVisible(guild && guild->House() == &house);
    HouseTexts::ShowPicture(picture, house);
    HouseTexts::ShowBoost(boost, house);
    vaultSpace.SetMarkup(Markup::Localized("vault_space_detailed", {house.InventorySpace}));
}
