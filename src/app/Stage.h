#pragma once

#include "engine/Scenes.h"
#include "ui/popups/SoftPopupManager.h"

/// The part of the window that contains the active scene's screens. Empty while scenes are changed.
class Stage : public ViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("made by the game")
    ROWS(ViewModel, layers) ///< each fills the window; the last one is on top
    ROWS(ViewModel, toasts) ///< displayed above all popups

public:
    explicit Stage(ViewModel *parent) : ViewModel(parent) { SetActive(false); }
};

/// Base class for scenes with screens. The screens are shown after the whole scene has been created, and
/// destroyed before the scene's other members.
class StagedScene : public Scene
{
public:
    ~StagedScene() override { Hide(); }

    void Show() final { stage.SetActive(true); }
    void Hide() final;

protected:
    explicit StagedScene(Stage &stage) : stage(stage) { stage.toasts.Add<SoftPopupManager>(); }

    Stage &stage;
};
