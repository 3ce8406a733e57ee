import QtQuick
import Game.ui

/// The ring around the control that has the keyboard focus. Its line is created when it is first visible, because most
/// controls never get the focus.
Loader {
    property int cornerRadius: Theme.radius ///< corner radius of the control
    property int distance: 4 ///< distance between the control's edge and the outer edge of the ring

    visible: false
    onVisibleChanged: if (visible && !item) setSource("GFocusLine.qml", { ring: this })
}
