#include "ui/look/GameBackgroundManager.h"

#include "base/Enum.h"
#include "base/NumberFormat.h"
#include "data/settings/SettingsManager.h"
#include "engine/Scenes.h"

ENUM_MEMBERS(BackgroundType, Lobby, Loading, Game, Minigame, Raids, BossFights)

namespace
{
constexpr double FadeOutTime = 0.5;
constexpr double FadeInTime = 2;

std::string_view PictureOf(BackgroundType type)
{
    switch (type) {
    case BackgroundType::Lobby:
    case BackgroundType::Loading:
        return "lobby";
    case BackgroundType::Game:
    case BackgroundType::Minigame:
        return "coast";
    case BackgroundType::Raids:
    case BackgroundType::BossFights:
        return "dusk";
    }
    return {};
}
} // namespace

GameBackgroundManager::GameBackgroundManager(ViewModel *parent) : ViewModel(parent)
{
    const double brightness = SettingsManager::GetBrightnessPower() / 100.0;
    for (const auto &[name, value] : MembersOf<BackgroundType>().All()) {
        const auto type = BackgroundType(value);
        backgrounds.push_back({type, type == BackgroundType::Lobby ? 1 : brightness});
        if (type != BackgroundType::Lobby)
            Log::Info("Saved background color for type " + EnumName(type) + ": " +
                      NumberFormat::Invariant(brightness));
    }
    active = &backgrounds.front();
    image.SetIcon(PictureOf(active->Type));
    image.SetValue(active->Color);
    scenes = Scenes::OnSceneCreated.Subscribe([this] { OnSceneCreated(); });
}

void GameBackgroundManager::OnSceneCreated()
{
    const auto &scene = Scenes::ActiveScene();
    Log::Info("Background scene changed: " + scene);
    if (scene == "MainMenu")
        SetBackground(BackgroundType::Lobby);
    else if (scene == "Game")
        SetBackground(BackgroundType::Game);
}

void GameBackgroundManager::SetBackground(BackgroundType type)
{
    if (type == active->Type) {
        Log::Info("Background already set: " + EnumName(type));
        return;
    }
    const auto next = std::ranges::find(backgrounds, type, &BackgroundInfo::Type);
    if (next == backgrounds.end()) {
        Log::Error("Background of type " + EnumName(type) + " not found");
        return;
    }
    Log::Info("Setting background to " + EnumName(type) + ". Color: " + NumberFormat::Invariant(next->Color));
    active = &*next;
    fade.Start(Fade(*next));
}

Routine<> GameBackgroundManager::Fade(BackgroundInfo &next)
{
    image.SetValue(0, FadeOutTime);
    co_await Clock::Seconds(FadeOutTime);
    image.SetIcon(PictureOf(next.Type));
    image.SetValue(next.Color, FadeInTime);
}

void GameBackgroundManager::SetBrightness(float percent)
{
    const double brightness = percent / 100;
    for (auto &background : backgrounds)
        if (background.Type != BackgroundType::Lobby)
            background.Color = brightness;
    image.SetValue(brightness);
}
