#include "screens/pets/PetSummary.h"

#include "base/NumberFormat.h"
#include "data/pets/PetDatabase.h"
#include "data/skilling/LevelProgress.h"
#include "engine/LocalizationManager.h"
#include "state/pets/PetManager.h"
#include "ui/look/ItemAppearance.h"

PetSummary::PetSummary(ViewModel *parent) : ViewModel(parent)
{
    KeepFresh([this] { Refresh(); }, PetManager::OnPetInfosInitialized,
              PetManager::OnTaskCompletedAndPacketProcessed, PetManager::OnPlayerGainedExperienceProcessed,
              PetManager::OnPetUpgraded, PetManager::OnCancelTask);
}

void PetSummary::Setup(Skill petSkill)
{
    this->petSkill = petSkill;
    Refresh();
}

void PetSummary::Refresh()
{
    const auto *item = PetDatabase::GetHighestLevelPetItem(petSkill);
    if (!item)
        return;
    ItemAppearance::ShowIcon(pet, *item);
    pet.SetMarkup(item->GetLocalizedName(true));
    const double experience = PetManager::Instance().GetPetExperience(petSkill);
    const auto reached = LevelProgress::Of(experience);
    level.SetText(LocalizationManager::GetLocalizedValue("lvl") + " " + std::to_string(reached.Level));
    progress.SetText(NumberFormat::Grouped(std::int64_t(experience)) + "/" +
                     NumberFormat::Grouped(reached.NextLevelExperience));
    progress.SetValue(reached.Fraction);
}
