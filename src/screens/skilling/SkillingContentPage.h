#pragma once

#include "screens/skilling/ContentPageTasks.h"

/// The page of a skill, with the player's level and experience above the tasks.
class SkillingContentPage : public ContentPageTasks
{
    VIEW_MODEL(SkillingContentPage)
    WIDGET(level)
    WIDGET(experience)
    WIDGET(progress)
    WIDGET(statistics) ///< Opens the statistics of the running task.
    WIDGET(boosts)

public:
    /// The skill that the tasks train. Smelting trains Smithing, because it is no skill of its own.
    const Skill SkillType;

    SkillingContentPage(ViewModel *parent, ::TaskType type);

    void OnExperienceReceived(Skill skill);

private:
    void ShowExperience();
    void ShowButtons();
};
