#pragma once

#include "data/Enums.h"
#include "ui/popups/BaseHardPopup.h"

/// Tells, beside a skill, its exact experience and how much is missing to the next level.
class ExperienceHoverPopup : public BaseHardPopup
{
    SCREEN(ExperienceHoverPopup)
    WIDGET(skillName)
    WIDGET(experienceText)
    WIDGET(toLevel)
    Q_PROPERTY(QRectF position MEMBER position NOTIFY positionChanged)

public:
    Skill CurrentSkill = Skill::None;

    ExperienceHoverPopup();

    /// The position is that of the skill in the window.
    void Initialize(QRectF position, Skill skill, double experience, bool showName);

Q_SIGNALS:
    void positionChanged();

private:
    void ShowProgress(double experience);

    QRectF position;
};
