#pragma once

#include "ui/popups/BaseHardPopup.h"

/// Covers the game while a request waits for its response. Closes automatically if no response arrives in
/// time.
class LoadingPopup : public BaseHardPopup
{
    VIEW_MODEL(LoadingPopup)
    WIDGET(text)
    WIDGET(background)
    WIDGET(cancel) ///< shown only for a sign-in, which can be cancelled until the client is connected

public:
    /// Whether the client is connected to the game server. Without a connection, the popup never times out.
    static inline std::function<bool()> IsConnected = [] { return false; };
    /// Raised when the popup closes because a response has not arrived in time. Not raised during a sign-in.
    static inline Event<> OnResponseTimedOut;
    /// Raised when a sign-in got no response in time. The subscriber has to close the connection.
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
