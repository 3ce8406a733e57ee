#pragma once

#include "base/Singleton.h"
#include "ui/Screen.h"

/// What a background is for. A picture may serve several, so the numbers are flags.
enum class BackgroundType { Lobby = 1, Loading = 2, Game = 4, Minigame = 8, Raids = 16, BossFights = 32 };

struct BackgroundInfo {
    BackgroundType Type;
    /// The grey that the picture is tinted with: 0 is black, 1 as painted.
    double Color;
};

/// The picture behind every screen. It follows the scenes and fades from one to the next; all but the
/// lobby's are darkened to the player's liking. It lives as long as the game.
class GameBackgroundManager : public Screen, public Singleton<GameBackgroundManager>
{
    SCREEN(GameBackgroundManager)
    WIDGET(image) ///< its icon names the picture, its value is the tint

public:
    explicit GameBackgroundManager(Screen *parent);

    void SetBackground(BackgroundType type);
    /// In percent. More than 100 is kept, but looks like 100.
    void SetBrightness(float power);

    const BackgroundInfo &ActiveBackground() const { return *active; }

private:
    void OnActiveSceneChanged();
    Routine<> Fade(BackgroundInfo &next);

    std::vector<BackgroundInfo> backgrounds;
    BackgroundInfo *active;
    RoutineSlot fade;
    Subscription scenes;
};
