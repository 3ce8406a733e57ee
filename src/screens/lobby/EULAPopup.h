#pragma once

/// The end-user agreement, which every sign-in asks about first.
struct EULAPopup {
    /// There is no agreement to accept at present.
    static bool NeedToShowPopup() { return false; }
};
