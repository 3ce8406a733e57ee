/*
 * Asks what the player wants to do after a quest, then starts the quest's task with that answer.
 * The constructor builds one option for each value of `QuestPlayerAction`; `Setup` fills in the
 * texts and clears the choice. The choice is stored nowhere but in the visibility of the options'
 * selection marks, so confirming reads it back from there.
 */
#include "screens/quests/QuestQuickStartPopup.h"

#include "engine/LocalizationManager.h"
#include "screens/quests/QuestAppearance.h"
#include "screens/skilling/UITask.h"
#include "ui/text/Markup.h"

QuickStartOption::QuickStartOption(ViewModel *parent, int index) : ViewModel(parent), Index(index)
{
    selection.SetVisible(false);
}

QuestQuickStartPopup::QuestQuickStartPopup()
{
    for (const auto &action : MembersOf<QuestPlayerAction>().All()) {
        auto &option = options.Add(int(action.value));
        // Captures the option by reference, so the rows must stay where they are while the
        // subscription lives.
        presses.Subscribe(option.button.OnClick,
                          [this, &option] { OnQuickStartButtonPressed(option.Index); });
    }
    WhileActive(confirm.OnClick, [this] { OnConfirmButtonPressed(); });
}

void QuestQuickStartPopup::Setup(const QuestEntryInfo &newQuest)
{
    quest = &newQuest;
    title.SetMarkup(Markup::Localized("begin_quest_confirmation", {Markup::Localized(quest->TitleLocKey)}));
    // The text keys are one higher than the index: index 0 would use the key that ends in 1.
    for (auto &option : options)
        option.button.SetText(LocalizationManager::GetLocalizedValue("quest_player_action_localization_" +
                                                                     std::to_string(option.Index + 1)));
    // Matches no option, as long as no enum value is -1, so it clears the choice and disables the
    // confirm button.
    OnQuickStartButtonPressed(-1);
    Show();
}

void QuestQuickStartPopup::OnQuickStartButtonPressed(int index)
{
    for (auto &option : options)
        option.selection.SetVisible(option.Index == index);
    confirm.SetInteractable(GetSelectedOption());
}

const QuickStartOption *QuestQuickStartPopup::GetSelectedOption() const
{
    for (const auto &option : options)
        if (option.Selected())
            return &option;
    return nullptr;
}

void QuestQuickStartPopup::OnConfirmButtonPressed()
{
    // Ignores a second click while the popup closes. It would start the quest's task again, and after the
    // quest the player would return to that task instead of the previous one.
    if (!IsOpen())
        return;
    // Relies on the confirm button being disabled without a selection, because `GetSelectedOption`
    // returns null then.
    const int action = GetSelectedOption()->Index;
    Hide();
    if (auto *tile = QuestAppearance::FindTile(*quest))
        tile->SendStartTaskRequest(action);
}
