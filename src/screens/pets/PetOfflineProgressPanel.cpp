#include "screens/pets/PetOfflineProgressPanel.h"

#include "base/NumberFormat.h"
#include "data/pets/PetDatabase.h"
#include "data/skilling/SkillManager.h"
#include "messages/PayloadRecords.h"
#include "ui/look/ItemAppearance.h"
#include "ui/text/Markup.h"

namespace
{
std::string DescribeExperience(const PetOfflineProgression &progress)
{
    auto text = NumberFormat::Grouped(progress.ExperienceReceived) + " xp";
    if (progress.OldLevel != progress.NewLevel)
        text += " (" + std::to_string(progress.OldLevel) + " - " + std::to_string(progress.NewLevel) + ")";
    return text;
}
} // namespace

void PetOfflineProgressPanel::Setup(const std::optional<PetOfflineProgression> &progress)
{
    const auto *item = progress ? PetDatabase::GetBasePetItemForSkill(progress->Skill) : nullptr;
    SetActive(item != nullptr);
    if (!item)
        return;
    ItemAppearance::ShowIcon(pet, *item);
    pet.SetMarkup(Markup::Localized("pet_offline_text", {*item}));
    experience.SetIcon(SkillManager::GetIconName(item->AssociatedSkill));
    experience.SetText(DescribeExperience(*progress));
    received.Fill(ToKnownStacks(progress->ItemsReceived));
    lost.Fill(ToKnownStacks(progress->ItemsLost));
}
