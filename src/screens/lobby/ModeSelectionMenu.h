#pragma once

#include <optional>

#include "data/Enums.h"
#include "screens/lobby/LobbyMenu.h"

/// A new account chooses its game mode, once and for all.
class ModeSelectionMenu : public LobbyMenu
{
    SCREEN(ModeSelectionMenu)
    WIDGET(defaultMode)
    WIDGET(ironmanMode)

public:
    explicit ModeSelectionMenu(LobbyManager &lobby);

    void OnDefaultModeButtonPressed();
    void OnIronmanModeButtonPressed();
    void OnGameModeSelected(GameMode mode);

protected:
    void OnShown() override;
    void OnHidden() override;

private:
    Routine<> WarnAndConfirmDefault();
    Routine<> SendChoice();
    void Confirm(GameMode mode, std::string_view questionKey);

    std::optional<GameMode> unsentChoice;
    double echoAwaitedUntil = 0;
};
