/*
 * Shows the selected quest in detail and handles its begin and reroll buttons. `Setup` has to run
 * first, because it stores the quest, the progress and the period that the other methods read.
 * Depending on the target, beginning leads to the monster on the combat page or to the quick-start
 * popup. A reroll is sent only after the player has confirmed it.
 */
#include "screens/quests/SelectedQuestInfo.h"

#include "base/EnumKey.h"
#include "base/NumberFormat.h"
#include "base/Utf8.h"
#include "data/quests/QuestRules.h"
#include "engine/LocalizationManager.h"
#include "messages/TaskMessages.h"
#include "screens/combat/CombatContentPage.h"
#include "screens/quests/QuestAppearance.h"
#include "screens/quests/QuestQuickStartPopup.h"
#include "screens/skilling/TaskPages.h"
#include "session/NetworkClient.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

using LocalizationManager::GetLocalizedValue;

namespace
{
// A quest can begin from here if it has a skill, and either a tile whose task has a base time
// above 0 or a target monster. `ShowButtons` hides the begin button for all others.
bool CanBegin(const QuestEntryInfo &quest)
{
    const auto *tile = QuestAppearance::FindTile(quest);
    return quest.Skill != Skill::None &&
           ((tile && tile->Task.BaseTime > 0) || QuestRules::FindTargetMonster(quest));
}

void BeginFight(const JobTask &monster)
{
    // The cast gives null for a missing page as well as for one of another type, and then nothing
    // happens.
    if (auto *page = dynamic_cast<CombatContentPage *>(TaskPages::Find(TaskType::Combat)))
        page->GoToMonster(monster.Name);
}
} // namespace

SelectedQuestInfo::SelectedQuestInfo(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(begin.OnClick, [this] { OnBeginTaskButtonPressed(); });
    WhileActive(reroll.OnClick, [this] { OnRerollButtonPressed(); });
}

void SelectedQuestInfo::Setup(const QuestEntry &entry, bool rerollsAvailable)
{
    quest = &entry.QuestInfo();
    // A copy, so later changes to the entry show up here only after another `Setup`.
    progress = entry.NetworkEntry();
    period = entry.PeriodType;
    title.SetText(GetLocalizedValue(quest->TitleLocKey));
    ShowSkill();
    ShowPets();
    ShowRewards();
    ShowButtons(rerollsAvailable);
}

void SelectedQuestInfo::ShowSkill()
{
    // Quests for `Health` are presented as combat, with the `Rigour` icon and the word for combat
    // instead of the skill's own.
    const bool isFight = quest->Skill == Skill::Health;
    const auto name = EnumName(quest->Skill);
    if (quest->Skill == Skill::None)
        skill.SetText(GetLocalizedValue("miscellaneous"));
    else
        skill.SetMarkup(GetLocalizedValue("skill") + LocalizationManager::Colon() +
                        "<sprite name=" + (isFight ? "Rigour" : name) + "> " +
                        GetLocalizedValue(isFight ? "combat" : Utf8::Lowercase(name)));
    difficulty.SetMarkup(
        Markup::Localized("quest_difficulty", {Markup::Localized(EnumKey(quest->Difficulty))}));
}

void SelectedQuestInfo::ShowPets()
{
    std::vector<const Item *> knownPets;
    for (const int itemId : QuestRules::GetPetItemIds(*quest)) {
        // An unknown id is logged and left out, so the rows below never receive a null pointer.
        if (const auto *pet = ItemDatabase::FindItem(itemId))
            knownPets.push_back(pet);
        else
            Log::Error("Pet not found in pet database for item id: " + std::to_string(itemId));
    }
    pets.Fill(knownPets, [](SelectedPetDropEntry &row, const Item *pet) { row.SetupItem(*pet); });
    petChance.SetText(GetLocalizedValue("pet_chance_percentage",
                                        NumberFormat::Plain(QuestRules::GetPetChance(*quest, period))));
    // Depends on the pets that were found, not on the chance: without a known pet, the line is
    // hidden.
    petChance.SetVisible(!knownPets.empty());
}

void SelectedQuestInfo::ShowRewards()
{
    // Scales the experience and the loot alike. With a modifier of 2, a minimum of 500 experience
    // becomes 1000.
    const int modifier = QuestRules::GetRewardModifier(*quest, period);
    experienceReward.SetText(GetLocalizedValue(
        "quest_experience_reward", NumberFormat::Grouped(modifier * quest->MinimumExperienceReward),
        NumberFormat::Grouped(modifier * quest->MaximumExperienceReward)));
    // The maximum decides, so a reward from 0 to 100 is shown and one from 0 to 0 is not.
    experienceReward.SetVisible(quest->MaximumExperienceReward >= 1);

    // A copy, because drops without a known item are removed and the quest data must stay
    // unchanged.
    auto knownLoot = quest->Loot;
    std::erase_if(knownLoot, [](const EnemyLoot &row) { return !ItemDatabase::FindItem(row.ItemId); });
    loot.Fill(knownLoot,
              [modifier](LootInfoItem &row, const EnemyLoot &drop) { row.Setup(drop, false, modifier); });
}

void SelectedQuestInfo::ShowButtons(bool rerollsAvailable)
{
    const bool isInProgress = progress.QuestState == QuestState::InProgress;
    // The begin button disappears when it does not apply, while the reroll button stays in view
    // and is only disabled.
    begin.SetVisible(isInProgress && CanBegin(*quest));
    reroll.SetInteractable(isInProgress && rerollsAvailable);
    // Looks at the completions that are still left, not at those of the whole quest.
    missingResources.SetVisible(
        !QuestDatabase::HaveResourcesToCompleteQuest(*quest, progress.CompletionsLeft()));
    levelRequirement.SetVisible(QuestAppearance::LacksLevel(*quest));
}

void SelectedQuestInfo::OnBeginTaskButtonPressed() const
{
    // A fight is handled before the other checks, so neither a running task nor the level
    // requirement stops it here.
    if (const auto *monster = QuestRules::FindTargetMonster(*quest))
        return BeginFight(*monster);
    if (QuestAppearance::IsTaskRunning(*quest))
        return Popups::ShowError("already_doing_task");
    const auto *tile = QuestAppearance::FindTile(*quest);
    if (!tile)
        return Log::Error("CachedUITask is null. Unable to start task.");
    if (QuestAppearance::LacksLevel(*quest)) {
        const auto name = Markup::Localized(EnumKey(quest->Skill));
        Popups::ShowError("quest_quickstart_level_not_met", {name, tile->Task.LevelRequirement, name});
    } else if (tile->Task.CanAfford(1)) {
        // Ingredients for one completion are enough to get here, even while `missingResources`
        // shows that the rest of the quest needs more.
        Popups::Open<QuestQuickStartPopup>(*quest);
    } else {
        tile->ShowMissingIngredients();
    }
}

void SelectedQuestInfo::OnRerollButtonPressed() const
{
    // The request is built now and captured by value, so confirming replaces the quest that was
    // asked about, even if another one has been selected in the meantime.
    Popups::Ask(
        "quest_reroll_confirmation", {Markup::Localized(quest->TitleLocKey)},
        [request = RequestQuestRerollMessage{.Period = period, .QuestType = std::uint8_t(quest->QuestType)}] {
            NetworkClient::SendAndWait(request);
        },
        {.actionKey = "reroll_quest"});
}
