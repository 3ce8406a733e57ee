#pragma once

#include "screens/quests/QuestsPopupContent.h"
#include "ui/navigation/GenericPanelManager.h"
#include "ui/popups/BaseHardPopup.h"

struct ClaimedQuestRewardMessage;
struct ResponseQuestRerollMessage;

/// The player's quests for the day and the week. It opens with the server's answer, and closes when the day
/// ends.
class QuestsPopup : public BaseHardPopup
{
    SCREEN(QuestsPopup)
    CHILD(GenericPanelManager, tabs)
    CHILD(QuestsPopupContent, daily, QuestPeriodType::Daily)
    CHILD(QuestsPopupContent, weekly, QuestPeriodType::Weekly)

public:
    QuestsPopup();

    /// Shows that list first.
    void Setup(QuestPeriodType period);

private:
    void CheckDate();
    static void OnQuestRerolled(const ResponseQuestRerollMessage &message);
    static void OnClaimedQuestReward(const ClaimedQuestRewardMessage &message);

    DateTime openedOn;
};
