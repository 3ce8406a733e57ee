#pragma once

#include "base/Singleton.h"
#include "ui/ViewModel.h"

/// The purpose of a background. The values are flags, because one picture may have several purposes.
enum class BackgroundType { Lobby = 1, Loading = 2, Game = 4, Minigame = 8, Raids = 16, BossFights = 32 };

struct BackgroundInfo {
    BackgroundType Type;
    /// The picture's colours are multiplied by this number: 0 is black, 1 is the original.
    double Color;
};

/// The background picture behind all screens. It changes with the scene, with a fade. Except in the lobby, it
/// is darkened according to the player's settings. Exists as long as the game runs.
class GameBackgroundManager : public ViewModel, public Singleton<GameBackgroundManager>
{
    VIEW_MODEL(GameBackgroundManager)
    WIDGET(image) ///< the widget's `icon` is the name of the picture, and its `value` the brightness

public:
    explicit GameBackgroundManager(ViewModel *parent);

    void SetBackground(BackgroundType type);
    /// Sets the picture's brightness in percent. Values above 100, which earlier versions saved, have the
    /// same effect as 100.
    void SetBrightness(float percent);

    const BackgroundInfo &ActiveBackground() const { return *active; }

private:
    void OnSceneCreated();
    Routine<> Fade(BackgroundInfo &next);

    std::vector<BackgroundInfo> backgrounds;
    BackgroundInfo *active;
    SingleRoutine fade;
    Subscription scenes;
};
