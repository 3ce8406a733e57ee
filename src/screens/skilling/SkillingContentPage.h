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

    SkillingContentPage(Screen *parent, ::TaskType type);

    void OnExperienceReceived(Skill skill);

protected:
    void OnShown() override;

private:
    void ShowExperience();
    void ShowButtons();

    bool hasChosenTab = false; ///< by itself, on the first visit; then the player chooses
};
