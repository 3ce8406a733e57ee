#pragma once

#include <functional>
#include <memory>
#include <string>

#include "base/Event.h"

/// One of the game's scenes with all its parts. They are made by the constructor, shown, started in the
/// next frame, and hidden and gone when another scene takes their place.
class Scene
{
public:
    virtual ~Scene() = default;
    virtual void Show() {}
    virtual void Start() {}
    virtual void Hide() {}
};

/// The scenes by name, "MainMenu" and "Game", of which one is active.
namespace Scenes
{
/// True as soon as a scene is asked for, false when it has started.
inline Event<bool> OnChanging;
inline Event<> OnActiveSceneChanged;
inline Event<const std::string &> OnSceneLoaded;

void Add(std::string name, std::function<std::unique_ptr<Scene>()> make);

/// Changes to the scene in the next frame. Of several loads in one frame the last one counts.
void Load(std::string name);

/// Empty before the first scene. While a scene is being made, it is already the active one.
const std::string &ActiveScene();
/// The scene that has been asked for; the active one when none is waiting.
const std::string &NextScene();
bool IsChanging();

/// The end of the game: the active scene goes, and no scene is left.
void Clear();
} // namespace Scenes
