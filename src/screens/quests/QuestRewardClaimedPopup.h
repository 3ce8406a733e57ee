#pragma once

#include "ui/popups/BaseHardPopup.h"

struct ClaimedQuestRewardMessage;
struct QuestEntryInfo;

/// Shows what a quest has brought. All of it is booked already.
class QuestRewardClaimedPopup : public BaseHardPopup
{
    SCREEN(QuestRewardClaimedPopup)
    WIDGET(experience) ///< with the icon of its skill
    WIDGET(item)
    WIDGET(petText)
    WIDGET(pet)

public:
    QuestRewardClaimedPopup() { OnlyInforms = true; }

    void Setup(const ClaimedQuestRewardMessage &message, const QuestEntryInfo &quest);
};
