#pragma once

#include "screens/skilling/ContentPageTasks.h"

/// The page of a skill: the player's level and experience above its tasks.
class SkillingContentPage : public ContentPageTasks
{
    SCREEN(SkillingContentPage)
    WIDGET(level)
    WIDGET(experience)
    WIDGET(progress)
    WIDGET(statistics) ///< of the running task
    WIDGET(boosts)

public:
    /// The skill that its tasks train: smelting has none of its own, and trains smithing.
    const Skill SkillType;

    SkillingContentPage(Screen *above, ::TaskType type);

    void OnExperienceReceived(Skill skill);

private:
    void ShowExperience();
    void ShowButtons();
};
