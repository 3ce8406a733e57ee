#include "screens/items/ItemOrMonsterDetails.h"

#include "base/NumberFormat.h"
#include "base/NumericExtensions.h"
#include "data/items/ItemDatabase.h"
#include "data/skilling/JobTask.h"
#include "engine/LocalizationManager.h"
#include "ui/look/ItemAppearance.h"

using LocalizationManager::GetLocalizedValue;

void ItemOrMonsterDetails::ShowItem(const ::Item &item, bool includeEnchantments)
{
    this->item = &item;
    ItemAppearance::ShowName(nameText, item, includeEnchantments);
    ItemAppearance::ShowInSlot(image, &item);
    const auto descriptionText = item.GetLocalizedDescription();
    description.SetMarkup(descriptionText);
    description.SetVisible(!descriptionText.empty());
    value.SetText(NumericExtensions::ToKMB(item.BaseValue));
    value.SetVisible(item.ItemId != ItemDatabase::GOLD_ITEM_ID);
    ShowLines(item.GetActiveBonusesAndBoosts());
}

void ItemOrMonsterDetails::ShowEnemy(const JobTask &enemy)
{
    item = nullptr;
    nameText.SetMarkup(GetLocalizedValue(enemy.Name));
    nameText.SetColor("");
    ItemAppearance::ShowInSlot(image, nullptr);
    image.SetIcon("Combat/" + enemy.Name);
    description.SetVisible(false);
    value.SetVisible(false);
    const auto line = [](std::string_view key, int number) {
        return GetLocalizedValue(key) + LocalizationManager::Colon() + NumberFormat::Grouped(number);
    };
    ShowLines({line("strength", enemy.EnemyStrengthLevel), line("rigour", enemy.EnemyRigourLevel),
               line("defence", enemy.EnemyDefenceLevel),
               GetLocalizedValue("attack_interval", std::to_string(enemy.EnemyAttackInterval)),
               line("health", enemy.EnemyHealth)});
}

void ItemOrMonsterDetails::ShowLines(const std::vector<std::string> &lines)
{
    std::string text;
    for (const auto &line : lines)
        text += (text.empty() ? "" : "<br>") + line;
    bonuses.SetMarkup(text);
    bonuses.SetVisible(!text.empty());
}
