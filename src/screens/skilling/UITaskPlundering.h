#pragma once

#include "screens/skilling/UITask.h"

/// The tile of a plundering task, which can fail. Shows the probability of success and the skills that
/// increase it. Buttons open the possible loot and the results so far.
class UITaskPlundering : public UITask
{
    VIEW_MODEL(UITaskPlundering)
    WIDGET(successChance)
    WIDGET(lootButton)
    WIDGET(infoButton)
    Q_PROPERTY(QStringList helpfulSkills READ HelpfulSkills CONSTANT)

public:
    UITaskPlundering(ViewModel *parent, ::TaskType type, const JobTask &task);

protected:
    void UpdateText() override;

private:
    /// The names of the skills that increase the probability of success.
    QStringList HelpfulSkills() const;
};
