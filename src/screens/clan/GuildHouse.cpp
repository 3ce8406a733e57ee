/*
 * Shows the house of the player's clan and redraws it when the player joins or leaves a clan or
 * the clan's details change. Without a clan, the last content stays as it was.
 */
#include "screens/clan/GuildHouse.h"

#include "data/clan/HouseDatabase.h"
#include "screens/clan/GuildHousesPopup.h"
#include "screens/clan/HouseTexts.h"
#include "state/clan/GuildManager.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

GuildHouse::GuildHouse(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(upgrade.OnClick, [] { Popups::Open<GuildHousesPopup>(); });
    KeepFresh([this] { Refresh(); }, GuildManager::OnGuildJoinedOrLeft, GuildManager::OnGuildDetailsChanged);
}

void GuildHouse::Refresh()
{
    const auto *guild = GuildManager::FindOurGuild();
    if (!guild)
        return;
    const auto *house = guild->House();
    title.SetMarkup(Markup::Localized(house ? house->Name : "clan_has_no_house"));
    for (auto *part : {&picture, &boost, &vaultSpace})
        part->SetVisible(house);
    if (house) {
        HouseTexts::ShowPicture(picture, *house);
        HouseTexts::ShowBoost(boost, *house);
        vaultSpace.SetMarkup(Markup::Localized("vault_space", {guild->GetMaxStorageCountWithoutIAP()}));
        // Overrules the loop above: a house with an `InventorySpace` of 0 has no line about vault
        // space.
        vaultSpace.SetVisible(house->InventorySpace > 0);
    }
    // The button disappears when there is no next house.
    upgrade.SetVisible(guild->NextHouse());
}
