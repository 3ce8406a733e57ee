#pragma once

#include "data/Enums.h"
#include "screens/lobby/LobbyMenu.h"

/// Lets the owner of a new account choose the game mode, which cannot be changed later.
class ModeSelectionMenu : public LobbyMenu
{
    VIEW_MODEL(ModeSelectionMenu)
    WIDGET(defaultMode)
    WIDGET(ironmanMode)
    WIDGET(back)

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
    Routine<> SendChoice(GameMode mode);
    void Confirm(GameMode mode, std::string_view questionKey);

    double confirmationDeadline = 0;
};
