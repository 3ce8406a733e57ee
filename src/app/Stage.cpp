#include "app/Stage.h"

void StagedScene::Hide()
{
    stage.SetActive(false);
    stage.layers.Clear();
    stage.toasts.Clear();
}
