#include "engine/Scenes.h"

#include <map>
#include <optional>
#include <stdexcept>

#include "base/Log.h"
#include "engine/Clock.h"

namespace
{
std::map<std::string, std::function<std::unique_ptr<Scene>()>> sceneFactories;
std::string activeScene;
std::unique_ptr<Scene> scene;
std::optional<std::string> nextScene;
Routines sceneChange;
bool isChanging = false;

void SetChanging(bool now)
{
    if (std::exchange(isChanging, now) != now)
        Log::Guard([&] { Scenes::OnChanging(now); });
}

void RemoveScene()
{
    if (scene)
        Log::Guard([] { scene->Hide(); });
    scene.reset();
}

void ChangeTo(const std::string &name)
{
    RemoveScene();
    // Set before the scene is created, because its constructor calls ActiveScene().
    activeScene = name;
    Log::Guard([] {
        scene = sceneFactories.at(activeScene)();
        scene->Show();
    });
    Log::Guard([] { Scenes::OnSceneCreated(); });
    Log::Guard([] { Scenes::OnSceneLoaded(activeScene); });
}

Routine<> ChangeScenes()
{
    while (nextScene) {
        co_await Clock::Seconds(0);
        ChangeTo(*std::exchange(nextScene, {}));
        co_await Clock::Seconds(0);
        if (scene)
            Log::Guard([] { scene->Start(); });
    }
    SetChanging(false);
}
} // namespace

void Scenes::Add(std::string name, std::function<std::unique_ptr<Scene>()> create)
{
    sceneFactories[std::move(name)] = std::move(create);
}

void Scenes::Load(std::string name)
{
    if (!sceneFactories.contains(name))
        throw std::invalid_argument("There is no scene " + name);
    nextScene = std::move(name);
    if (isChanging)
        return;
    SetChanging(true);
    sceneChange.Start(ChangeScenes());
}

const std::string &Scenes::ActiveScene()
{
    return activeScene;
}

const std::string &Scenes::NextScene()
{
    return nextScene ? *nextScene : activeScene;
}

bool Scenes::IsChanging()
{
    return isChanging;
}

void Scenes::Clear()
{
    sceneChange.StopAll();
    SetChanging(false);
    nextScene.reset();
    RemoveScene();
    activeScene.clear();
}
