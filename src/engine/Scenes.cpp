#include "engine/Scenes.h"

#include <map>
#include <optional>
#include <stdexcept>

#include "base/Log.h"
#include "engine/Clock.h"

namespace
{
std::map<std::string, std::function<std::unique_ptr<Scene>()>> sceneFactories;
std::string active;
std::unique_ptr<Scene> scene;
std::optional<std::string> next;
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
    active = name;
    Log::Guard([] {
        scene = sceneFactories.at(active)();
        scene->Show();
    });
    Log::Guard([] { Scenes::OnActiveSceneChanged(); });
    Log::Guard([] { Scenes::OnSceneLoaded(active); });
}

Routine<> Change()
{
    while (next) {
        co_await Clock::Seconds(0);
        ChangeTo(*std::exchange(next, {}));
        co_await Clock::Seconds(0);
        if (scene)
            Log::Guard([] { scene->Start(); });
    }
    SetChanging(false);
}
} // namespace

void Scenes::Add(std::string name, std::function<std::unique_ptr<Scene>()> make)
{
    sceneFactories[std::move(name)] = std::move(make);
}

void Scenes::Load(std::string name)
{
    if (!sceneFactories.contains(name))
        throw std::invalid_argument("There is no scene " + name);
    next = std::move(name);
    if (isChanging)
        return;
    SetChanging(true);
    sceneChange.Start(Change());
}

const std::string &Scenes::ActiveScene()
{
    return active;
}

const std::string &Scenes::NextScene()
{
    return next ? *next : active;
}

bool Scenes::IsChanging()
{
    return isChanging;
}

void Scenes::Clear()
{
    sceneChange.StopAll();
    SetChanging(false);
    next.reset();
    RemoveScene();
    active.clear();
}
