#pragma once

#include "engine/Scenes.h"
#include "ui/popups/SoftPopupManager.h"

/// The place in the window where the active scene puts its screens. It is empty between two scenes.
class Stage : public Screen
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("made by the game")
    ROWS(Screen, layers)  ///< each as large as the window, the last on top
    ROWS(Screen, notices) ///< above all popups

public:
    explicit Stage(Screen *parent) : Screen(parent) { SetActive(false); }
};

/// A scene with screens. They are shown when all its parts are made, and gone before any of these is.
class StagedScene : public Scene
{
public:
    ~StagedScene() override { Hide(); }

    void Show() final { stage.SetActive(true); }
    void Hide() final;

protected:
    explicit StagedScene(Stage &stage) : stage(stage) { stage.notices.Add<SoftPopupManager>(); }

    Stage &stage;
};
