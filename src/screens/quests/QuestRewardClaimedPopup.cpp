/*
 * Fills the popup for a claimed quest reward: experience, an item and possibly a pet. What was
 * received comes from the message; the quest's data only decides whether pets are mentioned at
 * all. `ShowItem` serves both the item and the pet, and hides a widget that has nothing to show.
 */
#include "screens/quests/QuestRewardClaimedPopup.h"

#include "base/NumberFormat.h"
#include "data/items/ItemDatabase.h"
#include "data/quests/QuestDatabase.h"
#include "data/skilling/SkillManager.h"
#include "engine/LocalizationManager.h"
#include "messages/TaskMessages.h"
#include "ui/look/ItemAppearance.h"

namespace
{
/// Shows an item with its amount. Hides the widget if the amount is 0 or the item is missing in the game
/// data.
void ShowItem(Widget &widget, int itemId, int amount)
{
    const auto *item = amount > 0 ? ItemDatabase::FindItem(itemId) : nullptr;
    widget.SetVisible(item);
    if (!item)
        return;
    ItemAppearance::ShowIcon(widget, *item);
    const auto name = item->GetLocalizedName(false);
    // An amount of 1 shows the name alone, while 3 puts "3 × " before it.
    widget.SetText(amount == 1 ? name : NumberFormat::Grouped(amount) + " × " + name);
}
} // namespace

void QuestRewardClaimedPopup::Setup(const ClaimedQuestRewardMessage &message, const QuestEntryInfo &quest)
{
    const auto skill = Skill(message.ReceivedExperienceSkill);
    const bool hasPet = message.ReceivedPetItemId > 0;
    // Experience without a skill gets the icon of the quest type instead.
    experience.SetIcon(skill != Skill::None ? SkillManager::GetIconName(skill)
                                            : "QuestIcons/" + EnumName(message.QuestType));
    experience.SetText(LocalizationManager::GetLocalizedValue(
        "experience_amount", NumberFormat::Grouped(message.ReceivedExperience)));
    ShowItem(item, message.ItemId, message.ItemAmount);
    petText.SetText(LocalizationManager::GetLocalizedValue(hasPet ? "pet_received" : "no_pet_received"));
    petText.SetVisible(quest.PetChancePercentage > 0);
    // The amount 0 makes `ShowItem` hide the pet, both when none was received and when the quest
    // has no pet chance.
    ShowItem(pet, message.ReceivedPetItemId, quest.PetChancePercentage > 0 && hasPet ? 1 : 0);
    Show();
}
