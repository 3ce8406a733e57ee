#pragma once

#include <functional>
#include <memory>
#include <string>

#include "base/Event.h"

/// One of the game's scenes. Show is called directly after the constructor and Start in the next frame. Hide
/// is called before the scene is destroyed, when another scene replaces it.
class Scene
{
public:
    virtual ~Scene() = default;
    virtual void Show() {}
    virtual void Start() {}
    virtual void Hide() {}
};

/// Manages the scenes "MainMenu" and "Game", of which one is active at a time.
namespace Scenes
{
/// Raised with true when a new scene has been requested, and with false after it has started.
inline Event<bool> OnChanging;
inline Event<> OnSceneCreated;                   ///< raised after the new scene has been created
inline Event<const std::string &> OnSceneLoaded; ///< raised after OnSceneCreated, with the scene's name

void Add(std::string name, std::function<std::unique_ptr<Scene>()> create);

/// Changes to the given scene in the next frame. If several scenes are requested in the same frame, the last
/// one is loaded.
void Load(std::string name);

/// Returns an empty name before the first scene. Already returns the new scene's name while its constructor
/// runs.
const std::string &ActiveScene();
/// Returns the scene that has been requested last, or the active one if no change is pending.
const std::string &NextScene();
bool IsChanging();

/// Destroys the active scene when the game ends.
void Clear();
} // namespace Scenes
