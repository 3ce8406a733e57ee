import QtQuick
import Game.ui

/// Declare this in a list to scroll by three lines for each step of the mouse wheel. Qt's own scrolling accelerates, so
/// that two quick steps, or a short movement on a touchpad, would scroll a whole page.
WheelHandler {
    id: wheel
    required property Flickable list

    readonly property int scrollStep: 72
    property NumberAnimation movement: NumberAnimation {
        target: wheel.list
        property: "contentY"
        duration: Theme.quickDuration
        easing.type: Easing.OutCubic
    }

    // On Wayland, touchpads are left to Qt, which scrolls as far there as the fingers have moved.
    acceptedDevices: Qt.platform.pluginName.startsWith("wayland") ? PointerDevice.Mouse : PointerDevice.AllDevices
    enabled: list.contentHeight > list.height && list.interactive
    onWheel: event => {
        const from = movement.running ? movement.to : list.contentY
        const end = list.originY + list.contentHeight - list.height
        movement.to = Math.max(list.originY, Math.min(end, from - event.angleDelta.y / 120 * scrollStep))
        movement.restart()
    }
}
