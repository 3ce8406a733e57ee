#pragma once

#include "ui/popups/BaseHardPopup.h"

/// Covers the game while a request awaits its answer, and gives up when none comes.
class LoadingPopup : public BaseHardPopup
{
    SCREEN(LoadingPopup)
    WIDGET(text)
    WIDGET(background)
    WIDGET(cancel) ///< hidden by `Initialize`; a sign-in shows it, and can be called off until the link is up

public:
    /// Whether the game link is up. While it is not, the popup waits for good.
    static inline std::function<bool()> IsConnected = [] { return false; };
    /// It has let go of the game before there was an answer.
    static inline Event<> OnGaveUp;
    /// A login got no answer: the connection has to end.
    static inline Event<> OnLoginTimedOut;

    LoadingPopup();
    void Initialize(std::string_view text, bool showBackground);

private:
    void OnFrame(double seconds);
    void LogOnce(std::string_view text);
    void EndLogin();

    double autoCloseTimer = 0;
    bool logged = false;
};
