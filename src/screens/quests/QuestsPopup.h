#pragma once

#include "screens/quests/QuestsPopupContent.h"
#include "ui/navigation/GenericPanelManager.h"
#include "ui/popups/BaseHardPopup.h"

struct ClaimedQuestRewardMessage;
struct ResponseQuestRerollMessage;

/// The player's daily and weekly quests. Opens when the server has sent them, and closes at the end of the
/// day.
class QuestsPopup : public BaseHardPopup
{
    VIEW_MODEL(QuestsPopup)
    CHILD(GenericPanelManager, tabs)
    CHILD(QuestsPopupContent, daily, QuestPeriodType::Daily)
    CHILD(QuestsPopupContent, weekly, QuestPeriodType::Weekly)

public:
    QuestsPopup();

    /// Opens the popup with the quests of this period selected.
    void Setup(QuestPeriodType period);

private:
    void CheckDate();
    static void OnQuestRerolled(const ResponseQuestRerollMessage &message);
    static void OnClaimedQuestReward(const ClaimedQuestRewardMessage &message);

    DateTime openedOn;
};
