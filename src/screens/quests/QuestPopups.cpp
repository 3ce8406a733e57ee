/*
 * Registers the quest popups with the given popup manager, so that they can be opened by their
 * type.
 */
#include "screens/quests/QuestPopups.h"

#include "screens/quests/QuestQuickStartPopup.h"
#include "screens/quests/QuestRewardClaimedPopup.h"
#include "screens/quests/QuestsPopup.h"
#include "ui/popups/PopupManager.h"

void RegisterQuestPopups(PopupManager &popups)
{
    popups.Register<QuestsPopup>();
    popups.Register<QuestQuickStartPopup>();
    popups.Register<QuestRewardClaimedPopup>();
}
