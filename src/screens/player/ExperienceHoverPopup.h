#pragma once

#include "data/Enums.h"
#include "ui/popups/BaseHardPopup.h"

/// A popup beside a skill with the exact experience and the experience missing for the next level.
class ExperienceHoverPopup : public BaseHardPopup
{
    VIEW_MODEL(ExperienceHoverPopup)
    WIDGET(skillName)
    WIDGET(experienceText)
    WIDGET(toLevel)
    Q_PROPERTY(QRectF position MEMBER position NOTIFY positionChanged)

public:
    Skill CurrentSkill = Skill::None;

    ExperienceHoverPopup();

    /// `position` is the position of the skill's tile in the window.
    void Initialize(QRectF position, Skill skill, double experience, bool showName);

Q_SIGNALS:
    void positionChanged();

private:
    void ShowProgress(double experience);

    QRectF position;
};
