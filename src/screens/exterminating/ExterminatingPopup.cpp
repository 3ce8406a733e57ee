#include "screens/exterminating/ExterminatingPopup.h"

#include "base/NumberFormat.h"
#include "engine/LocalizationManager.h"
#include "state/player/PlayerData.h"

ExterminatingPopup::ExterminatingPopup()
{
    KeepFresh([this] { SetupPointsText(); }, PlayerExterminating::OnStateChanged);
}

/// Creates the shop's entries once per login, because the game data may differ at the next login.
void ExterminatingPopup::SetupShopUnlocks()
{
    if (unlocks.Size() == 0)
        for (const auto &info : ExterminatingDatabase::ExterminatingInfo().ShopUnlocks)
            unlocks.Add(info);
}

void ExterminatingPopup::SetupPointsText()
{
    const int amount = PlayerData::Instance().Exterminating.ExterminatingPoints();
    points.SetText(
        LocalizationManager::GetLocalizedValue("exterminating_points_amount", NumberFormat::Grouped(amount)));
}
