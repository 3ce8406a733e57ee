#pragma once

#include "ui/popups/BaseHardPopup.h"

struct ClaimedQuestRewardMessage;
struct QuestEntryInfo;

/// Shows the reward of a quest, which the player has already received.
class QuestRewardClaimedPopup : public BaseHardPopup
{
    VIEW_MODEL(QuestRewardClaimedPopup)
    WIDGET(experience) ///< With the icon of the skill.
    WIDGET(item)
    WIDGET(petText)
    WIDGET(pet)

public:
    QuestRewardClaimedPopup() { OnlyInforms = true; }

    void Setup(const ClaimedQuestRewardMessage &message, const QuestEntryInfo &quest);
};
