import QtQuick
import Game.ui

/// The ring around what the keyboard is on. Its line is made when the keyboard first comes, which hardly any
/// control ever sees.
Loader {
    property int around: Theme.radius ///< radius of the control inside
    property int room: 4 ///< between the control's edge and the outer edge of the ring

    visible: false
    onVisibleChanged: if (visible && !item) setSource("GFocusLine.qml", { ring: this })
}
