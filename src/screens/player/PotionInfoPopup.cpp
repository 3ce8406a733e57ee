#include "screens/player/PotionInfoPopup.h"

#include "base/ClockDigits.h"
#include "data/player/PotionDataDatabase.h"
#include "engine/GameTime.h"
#include "state/player/PlayerData.h"
#include "state/player/UpgradeManager.h"
#include "ui/look/ItemAppearance.h"
#include "ui/text/Markup.h"

namespace
{
bool IsPermanent(PotionType type)
{
    return type == PotionType::Negotiation &&
           UpgradeManager::Instance().IsUnlocked(UpgradeType::upgrade_last_negotiation);
}

std::vector<PotionType> FindActive()
{
    std::vector<PotionType> active;
    for (const auto &[type, end] : PlayerData::Instance().Potions.PotionEffects)
        if (end > GameTime::Now() || IsPermanent(type))
            active.push_back(type);
    return active;
}

std::string TimeLeft(PotionType type)
{
    const auto end = PlayerData::Instance().Potions.PotionEffects.At(type);
    return ClockDigits(int(std::chrono::floor<std::chrono::seconds>(end - GameTime::Now()).count()));
}

/// Returns `nullptr` if no item has this effect.
const Item *FindPotion(PotionType type)
{
    for (const auto &[itemId, item] : ItemDatabase::ItemList)
        if (item->PotionType == type)
            return &ItemDatabase::GetItem(itemId);
    return nullptr;
}
} // namespace

void PotionInfoPopupEntry::Setup(PotionType type)
{
    if (const auto *potion = FindPotion(type))
        ItemAppearance::ShowIcon(icon, *potion);
    text.SetMarkup(Markup::Localized("potion_effect_is_active",
                                     {PotionDataDatabase::GetLocalizedName(type),
                                      IsPermanent(type) ? Markup::Localized("permanent") : TimeLeft(type)}));
}

PotionInfoPopup::PotionInfoPopup()
{
    Every(1, [this] { Refresh(); });
}

void PotionInfoPopup::Refresh()
{
    const auto active = FindActive();
    entries.Fill(active);
    nothingActive.SetVisible(active.empty());
}
